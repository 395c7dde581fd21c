/*
 * Keeps one login as an enciphered protobuf message; loading and saving must agree on path and
 * form.
 */
#include "net/account_record.h"

#include "config/stored_file.h"
#include "config/vorn_data_manager.h"
#include "engine/core/log.h"
#include "vorn_account_entity.pb.h"

namespace lordward {
namespace {

std::string Path() { return VornDataManager::GetWritablePath("DataLog/VornAccount.qzs"); }

}  // namespace

// A missing file and bytes that don't parse give null without a word; an exception is logged
// first.
std::unique_ptr<VornAccountEntity> LoadAccountRecord() try {
    if (!IsStored(Path())) return nullptr;
    auto record = std::make_unique<VornAccountEntity>();
    if (!record->ParseFromString(StoredFileReader(Path(), FileForm::Enciphered).ReadAll())) return nullptr;
    return record;
} catch (const std::exception& error) {
    Log::Error(std::string("The account record can't be read: ") + error.what());
    return nullptr;
}

// SaveFile gets the serialized bytes, so the caller may change the record afterwards.
Executors::Future<bool> SaveAccountRecord(const VornAccountEntity& record) {
    return SaveFile(Path(), FileForm::Enciphered, record.SerializeAsString());
}

}  // namespace lordward
