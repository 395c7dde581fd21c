# The tables and texts under assets/ are written as readable text. One run encodes all of them into the folder
# "assets" beside the programs, where the client finds its packaged resources.
file(GLOB tool_sources CONFIGURE_DEPENDS tools/encode_tables/*.cpp)
add_executable(encode_tables ${tool_sources})
target_link_libraries(encode_tables PRIVATE protobuf::libprotobuf OpenSSL::Crypto)

file(GLOB_RECURSE table_files CONFIGURE_DEPENDS assets/*.txt)
string(REPLACE "-I" "" schema_paths "${import_paths}")
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/tables.stamp
    COMMAND encode_tables ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR}/assets ${schema_paths}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/tables.stamp
    DEPENDS encode_tables ${table_files} ${schema_files}
    VERBATIM)
add_custom_target(tables ALL DEPENDS ${CMAKE_BINARY_DIR}/tables.stamp)

# The names of all texts' keys, for config/language_constant.h.
set(text_keys ${generated_dir}/text_keys.inc)
file(GLOB text_files CONFIGURE_DEPENDS assets/texts/*.txt)
add_custom_command(
    OUTPUT ${text_keys}
    COMMAND sed -n "s/^[a-z][a-z0-9_]*$/inline constexpr char \\U&\\E[] = \"&\";/w ${text_keys}.new" ${text_files}
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${text_keys}.new ${text_keys}
    DEPENDS ${text_files}
    VERBATIM)
target_sources(schemas PRIVATE ${text_keys})
