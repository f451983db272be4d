// Pictures as they are, tinted by their corners.
