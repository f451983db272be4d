#pragma once

/// What the main thread has spent so far in those calls of the graphics driver that take time.
double DriverSeconds();
