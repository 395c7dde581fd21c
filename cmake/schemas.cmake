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

set(generated_dir ${CMAKE_BINARY_DIR}/schemas)
file(MAKE_DIRECTORY ${generated_dir})
set(generated_sources)
foreach(schema ${schema_files})
    get_filename_component(stem ${schema} NAME_WLE)
    add_custom_command(
        OUTPUT ${generated_dir}/${stem}.pb.cc ${generated_dir}/${stem}.pb.h
        COMMAND protobuf::protoc --plugin=protoc-gen-accessors=$<TARGET_FILE:protoc_accessors> ${import_paths}
                --cpp_out=${generated_dir} --accessors_out=${generated_dir} ${schema}
        DEPENDS ${schema} protoc_accessors
        VERBATIM)
    list(APPEND generated_sources ${generated_dir}/${stem}.pb.cc)
endforeach()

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
