# Compiled files are kept by ccache and found again from every checkout of the project, wherever it lies.
#
# Two things would stand in the way. Paths of the checkout: ccache makes them relative, and clang gets the precompiled
# header alone, not also the generated header it was made from, whose path is absolute. And the precompiled header's
# own content, which holds such paths: ccache reads a fixed .sum file in its place. That is safe in depend mode, where
# a result counts only while every header that clang names is unchanged, the precompiled ones included.

set(CMAKE_CXX_COMPILER_LAUNCHER env
    CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1
    CCACHE_SLOPPINESS=pch_defines,time_macros ccache)
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang <PCH_FILE>)
set(CMAKE_CXX_COMPILE_OPTIONS_CREATE_PCH -Xclang -fno-pch-timestamp ${CMAKE_CXX_COMPILE_OPTIONS_CREATE_PCH})

foreach(target Engine Packages Game Developer Tests)
    file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx.pch.sum "see Scripts/Ccache.cmake\n")
endforeach()
