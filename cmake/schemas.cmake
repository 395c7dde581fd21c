# Every table schema (*.proto under src/) is compiled into one library. All schemas share one flat import
# path, and their headers are included by file name: #include "item_entity.pb.h".
file(GLOB_RECURSE schema_files CONFIGURE_DEPENDS src/*.proto)
set(schema_folders)
foreach(schema ${schema_files})
    get_filename_component(folder ${schema} DIRECTORY)
    list(APPEND schema_folders ${folder})
endforeach()
list(REMOVE_DUPLICATES schema_folders)
list(TRANSFORM schema_folders PREPEND "-I" OUTPUT_VARIABLE import_paths)

# Adds accessors under the names that the rows use (HeroId) beside the generated ones (heroid).
add_executable(protoc_accessors tools/protoc_accessors.cpp)
target_link_libraries(protoc_accessors PRIVATE protobuf::libprotoc protobuf::libprotobuf)

# All at once, which takes no longer than a few of them. Only what differs replaces what was there.
set(generated_dir ${CMAKE_BINARY_DIR}/schemas)
set(fresh_dir ${CMAKE_BINARY_DIR}/fresh_schemas)
file(MAKE_DIRECTORY ${generated_dir} ${fresh_dir})
set(generated_names)
foreach(schema ${schema_files})
    get_filename_component(stem ${schema} NAME_WLE)
    list(APPEND generated_names ${stem}.pb.cc ${stem}.pb.h)
endforeach()
list(TRANSFORM generated_names PREPEND ${generated_dir}/ OUTPUT_VARIABLE generated_sources)
add_custom_command(
    OUTPUT ${generated_sources}
    COMMAND protobuf::protoc --plugin=protoc-gen-accessors=$<TARGET_FILE:protoc_accessors> ${import_paths}
            --cpp_out=. --accessors_out=. ${schema_files}
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${generated_names} ${generated_dir}
    WORKING_DIRECTORY ${fresh_dir}
    DEPENDS ${schema_files} protoc_accessors
    COMMENT "Generating the classes of all schemas"
    VERBATIM)

add_library(schemas STATIC ${generated_sources})
target_include_directories(schemas SYSTEM PUBLIC ${generated_dir})
target_link_libraries(schemas PUBLIC protobuf::libprotobuf)
# Compiled in batches, which is several times faster. Two names that every generated file defines for itself
# are made unique within a batch.
set_target_properties(schemas PROPERTIES
    UNITY_BUILD ON
    UNITY_BUILD_BATCH_SIZE 12
    UNITY_BUILD_UNIQUE_ID SCHEMA_ID
    UNITY_BUILD_CODE_BEFORE_INCLUDE
"#define SCHEMA_JOIN(name, id) name##id
#define SCHEMA_UNIQUE(name, id) SCHEMA_JOIN(name, id)
#define schemas SCHEMA_UNIQUE(schemas_, SCHEMA_ID)
#define file_default_instances SCHEMA_UNIQUE(file_default_instances_, SCHEMA_ID)")
