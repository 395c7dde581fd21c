/*
 * Writes a table to its stored file while it arrives and computes the MD5 digest alongside, so the
 * whole body needn't be held in memory. Receive may run many times, then Complete once.
 */
#include "config/config_file_download.h"

#include <openssl/evp.h>

#include "config/hooks.h"
#include "config/vorn_data_config_manager.h"
#include "config/vorn_data_manager.h"
#include "foundation/text_format.h"

namespace lordward {

void ConfigFileDownload::EndDigest::operator()(evp_md_ctx_st* digest) const { EVP_MD_CTX_free(digest); }

ConfigFileDownload::ConfigFileDownload(const std::string& configName)
    : configName_(configName),
      file_(VornDataManager::GetConfigWritablePath(configName),
            configHooks.isDebugMode() ? FileForm::Plain : FileForm::Enciphered),
      digest_(EVP_MD_CTX_new()) {
    EVP_DigestInit_ex(digest_.get(), EVP_md5(), nullptr);
}

void ConfigFileDownload::Receive(std::string_view bytes) {
    // The digest covers the bytes as received, whether the file is plain or enciphered.
    EVP_DigestUpdate(digest_.get(), bytes.data(), bytes.size());
    file_.Write(bytes);
}

void ConfigFileDownload::Complete() {
    file_.Commit();
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_DigestFinal_ex(digest_.get(), digest, &size);
    std::string text;
    // Each byte gives two lowercase digits, 10 becoming "0a", so the 16 bytes make 32 letters.
    for (unsigned i = 0; i < size; ++i) text += FormatText("{0:x2}", static_cast<int>(digest[i]));
    VornDataConfigManager::GetInstance().UpdateConfigMD5(configName_, text);
}

}  // namespace lordward
