set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_CXX_FLAGS_DEBUG "-O0 -g1")

set(LORDWARD_SANITIZE "" CACHE STRING "Sanitizers to build with, separated by commas")

# With large pages of memory the compiler needs a quarter less time.
set(CMAKE_CXX_COMPILER_LAUNCHER env GLIBC_TUNABLES=glibc.malloc.hugetlb=1)

# One cache serves every work tree side by side: paths below the project are hashed relative to it.
find_program(CCACHE ccache)
if(CCACHE)
    list(APPEND CMAKE_CXX_COMPILER_LAUNCHER
         CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_MAXSIZE=20G
         CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_PCH_EXTSUM=1 CCACHE_DEPEND=1 ${CCACHE})
endif()

add_library(lordward_options INTERFACE)
target_include_directories(lordward_options INTERFACE ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
target_compile_options(lordward_options INTERFACE -Wall -Wextra -Werror -Wno-missing-field-initializers)
# The game and its tests take one compiler, clang, which is nearly twice as fast.
if(CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
    target_compile_options(lordward_options INTERFACE -Wmissing-prototypes -Wno-overloaded-virtual
                           -Wno-unused-lambda-capture)
    target_compile_definitions(lordward_options INTERFACE BOOST_ASIO_HAS_CO_AWAIT BOOST_ASIO_HAS_STD_COROUTINE
                               BOOST_ASIO_HAS_STD_IOSTREAM_MOVE)
endif()

# Reading headers is half of a build's time: those that most files of some layers need are read once for all of them.
option(LORDWARD_PRECOMPILE "Read the headers that most files need once for all of them")
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)  # plain, so that ccache understands the path
function(lordward_precompile)
    cmake_parse_arguments(PARSE_ARGV 0 arg "WITH_FUNCTIONS" "" "TARGETS;HEADERS")
    if(NOT LORDWARD_PRECOMPILE)
        return()
    endif()
    list(POP_FRONT arg_TARGETS first)
    target_precompile_headers(
        ${first} PRIVATE <algorithm> <array> <chrono> <cmath> <deque> <filesystem> <functional> <map> <memory> <optional>
        <set> <span> <sstream> <string> <unordered_map> <vector> <glm/geometric.hpp> <glm/gtc/matrix_transform.hpp>
        <glm/gtc/quaternion.hpp> <google/protobuf/extension_set.h> <google/protobuf/generated_message_bases.h>
        <google/protobuf/repeated_field.h> ${arg_HEADERS})
    target_compile_options(${first} PRIVATE "SHELL:-Xclang -fno-pch-timestamp")
    # The file itself tells its work tree. That its headers are the same, ccache sees by the list of dependencies.
    set(headers ${CMAKE_BINARY_DIR}/CMakeFiles/${first}.dir/cmake_pch.hxx)
    file(WRITE ${headers}.pch.sum "see its headers")
    if(arg_WITH_FUNCTIONS)  # they are compiled once, too, and linked to each program with this target
        file(WRITE ${headers}.pch.sum "see its headers, whose functions have an object of their own")
        set_source_files_properties(${headers}.cxx PROPERTIES COMPILE_OPTIONS -fpch-codegen)
        add_custom_command(OUTPUT ${first}.pch DEPENDS ${headers}.pch
                           COMMAND ${CMAKE_COMMAND} -E create_symlink ${headers}.pch ${first}.pch)
        set_source_files_properties(${first}.pch PROPERTIES LANGUAGE CXX COMPILE_OPTIONS "-x;none;-Qunused-arguments")
        add_library(${first}_headers OBJECT ${first}.pch)
        target_link_libraries(${first}_headers PRIVATE lordward_options)
        target_link_libraries(${first} PUBLIC ${CMAKE_BINARY_DIR}/CMakeFiles/${first}_headers.dir/${first}.pch.o)
        # Some of them nobody calls, and what they call their library may keep to itself.
        target_link_options(${first} PUBLIC LINKER:--gc-sections)
    endif()
    foreach(target ${arg_TARGETS})
        target_precompile_headers(${target} REUSE_FROM ${first})
    endforeach()
endfunction()

if(LORDWARD_SANITIZE)
    target_compile_options(lordward_options INTERFACE -fsanitize=${LORDWARD_SANITIZE} -fno-omit-frame-pointer)
    target_link_options(lordward_options INTERFACE -fsanitize=${LORDWARD_SANITIZE})
endif()
if(LORDWARD_SANITIZE STREQUAL "thread")  # which doesn't understand fences
    target_compile_definitions(lordward_options INTERFACE BOOST_ASIO_DISABLE_FENCED_BLOCK)
    # Protobuf's maps would get members that its library doesn't know.
    target_compile_options(lordward_options INTERFACE -U__SANITIZE_THREAD__)
endif()

find_program(MOLD mold)
if(MOLD)
    target_link_options(lordward_options INTERFACE -fuse-ld=mold)
endif()
