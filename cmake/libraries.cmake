find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(OpenSSL REQUIRED)
find_package(ZLIB REQUIRED)
find_package(Protobuf REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
# Texts use FreeType and HarfBuzz themselves: SDL2_ttf sets letters on whole pixels only, which looks uneven.
# ICU tells which way they run.
pkg_check_modules(SDL REQUIRED IMPORTED_TARGET sdl2 SDL2_image SDL2_mixer freetype2 harfbuzz icu-uc)
pkg_check_modules(FILMS REQUIRED IMPORTED_TARGET theoradec vorbisfile)
pkg_check_modules(LIBZIP REQUIRED IMPORTED_TARGET libzip)
find_library(PUGIXML pugixml REQUIRED)

target_link_libraries(lordward_options INTERFACE PkgConfig::SDL PkgConfig::FILMS PkgConfig::LIBZIP ${PUGIXML}
                                                 OpenSSL::SSL OpenSSL::Crypto ZLIB::ZLIB Threads::Threads)
