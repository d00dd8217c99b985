#pragma once
#include <string>

#include "base/dictionary.hpp"
#include "engine/text_mesh.hpp"

class ScrollTable;

// Gives a text of a layout its wording: each time the object is shown, the text of the key, with placeholders filled.
// For screens that are made of data; those of the client write their texts by code.
class TextConverter : public Component {
 public:
  std::string assign;                // the key
  Handle<ScrollTable> scrollTarget;  // the text becomes an entry of this list

  TextConverter& Replace(const std::string& placeholder, const std::string& value);
  void Convert();

  void OnBuilt() override { object->GetOrAdd<TextMesh>(); }
  void OnFirstFrame() override;
  void OnActivated() override;

 protected:
  virtual std::string ConvertedText() const;

 private:
  Dictionary<std::string, std::string> replacements_;
  bool isStarted_ = false;
};

// The same with the texts that ship with the application.
class BuiltInTextConverter : public TextConverter {
  std::string ConvertedText() const override;
};

// The texts of such screens that aren't the game's, by their keys.
struct Localization {
  Dictionary<std::string, std::string> stringMap;

  static Localization& Instance() {
    static Localization instance;
    return instance;
  }
  Localization& Add(const std::string& key, const std::string& value) {
    stringMap.Add(key, value);
    return *this;
  }
  const std::string* Get(const std::string& key) const { return stringMap.Find(key); }  // none when it is missing
};
