# The sources of one folder are compiled together, a few at a time: they read mostly the same headers and make the same
# templates. So names that a source keeps to itself must still differ from those of its neighbours in the folder.

set(JOINED_SOURCES 12) # more would save little, and a change to one of them would take longer

# Each part of the house is linked as objects, not as an archive: classes enter themselves by name, and an archive would
# drop them. add_objects(Name Folder... [WITHOUT regex])
function(add_objects name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" WITHOUT "")
    list(TRANSFORM arg_UNPARSED_ARGUMENTS APPEND "/*.cpp" OUTPUT_VARIABLE patterns)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${patterns})
    list(FILTER sources EXCLUDE REGEX "/Main\\.cpp$")
    if(arg_WITHOUT)
        list(FILTER sources EXCLUDE REGEX ${arg_WITHOUT})
    endif()

    set(rooms)
    foreach(source ${sources})
        cmake_path(GET source PARENT_PATH room)
        list(APPEND rooms ${room})
        list(APPEND in_${room} ${source})
    endforeach()
    list(REMOVE_DUPLICATES rooms)

    set(units)
    foreach(room ${rooms})
        list(LENGTH in_${room} count)
        math(EXPR parts "(${count} + ${JOINED_SOURCES} - 1) / ${JOINED_SOURCES}")
        math(EXPR size "(${count} + ${parts} - 1) / ${parts}")
        math(EXPR last "${count} - 1")
        foreach(first RANGE 0 ${last} ${size})
            list(SUBLIST in_${room} ${first} ${size} joined)
            if(size EQUAL 1)
                list(APPEND units ${joined})
                continue()
            endif()
            list(TRANSFORM joined REPLACE "(.+)" "#include \"\\1\"\n")
            string(JOIN "" text ${joined})
            math(EXPR number "${first} / ${size} + 1")
            file(CONFIGURE OUTPUT Joined/${room}/${number}.cpp CONTENT "${text}")
            list(APPEND units ${CMAKE_BINARY_DIR}/Joined/${room}/${number}.cpp)
        endforeach()
    endforeach()

    add_library(${name} OBJECT ${units})
    target_link_libraries(${name} PUBLIC Common)
endfunction()
