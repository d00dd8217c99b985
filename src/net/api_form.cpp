/*
 * Fills the form's login fields from the shared login and ends it with a keyed hash.
 */
#include "net/api_form.hpp"

#include "engine/crypto.hpp"

void ApiForm::AddLogin(Login field) {
  switch (field) {
    case User: return form_.Add("USERNO", std::to_string(login_.userNo));
    case Device: return form_.Add("DEVICE", login_.device);
    case ClientVersion: return form_.Add("CLIENTVERSION", login_.clientVersion);
    case Token: return form_.Add("TOKEN", login_.token);
  }
}

// The bytes are read before HASH is added, so the hash doesn't cover itself.
void ApiForm::AddHash() { form_.Add("HASH", ToHex(HmacSha256(form_.Bytes(), login_.token))); }

void ApiForm::SetClient(std::string device, std::string clientVersion) {
  login_.device = std::move(device);
  login_.clientVersion = std::move(clientVersion);
}
