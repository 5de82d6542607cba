# Makes a library of each room, that is, each source folder in src/rooms.txt. A room is linked only with those before it.

set(rooms_file ${CMAKE_SOURCE_DIR}/src/rooms.txt)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${rooms_file})
file(STRINGS ${rooms_file} ROOMS)

include_directories(src/platform src/framework src/game)

set(earlier ${EARLIEST})
foreach(path IN LISTS ROOMS)
  get_filename_component(room ${path} NAME)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${HERE}/src/${path}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/src/${path}/main/")
  if(sources)
    add_library(${room} STATIC ${sources})
    target_link_libraries(${room} PUBLIC ${earlier})
    if(room STREQUAL "base")
      target_precompile_headers(base PRIVATE src/precompiled.h)
    else()
      target_precompile_headers(${room} REUSE_FROM base)
    endif()
    list(PREPEND earlier ${room})
  endif()
endforeach()
set(EVERY_ROOM ${earlier}) # what the programs link

if(EXISTS ${CMAKE_SOURCE_DIR}/src/game/app/main)
  add_executable(tuskfall src/game/app/main/tuskfall.cpp)
  target_link_libraries(tuskfall PRIVATE ${EVERY_ROOM})
endif()
