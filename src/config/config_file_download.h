#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "config/stored_file.h"

struct evp_md_ctx_st;

namespace lordward {

// Takes the body of one table piece by piece, straight into its stored file.
class ConfigFileDownload {
  public:
    explicit ConfigFileDownload(const std::string& configName);

    void Receive(std::string_view bytes);
    // The whole body has come: the file takes its place, and the registry learns its digest.
    void Complete();

  private:
    struct EndDigest {
        void operator()(evp_md_ctx_st* digest) const;
    };

    std::string configName_;
    StoredFileWriter file_;
    std::unique_ptr<evp_md_ctx_st, EndDigest> digest_;
};

}  // namespace lordward
