#pragma once
#include "engine/store/Files.h"
#include "framework/build/AndroidBuildSettings.h"
#include "framework/singletons/SingletonSceneBehaviour.h"

namespace Modules::General {

/// Edits build scripts, and accesses settings whose class is only known by name.
class AndroidSettingUtils final : public SingletonSceneBehaviour<AndroidSettingUtils> {
public:
    static std::vector<std::string> SplitString(std::string_view text);
    /// Two null lists are equal.
    static bool IsArraysEquals(const std::vector<std::string>* a, const std::vector<std::string>* b);

    static bool HasMethod(const Engine::Object& object, std::string_view name) { return GetMethod(object, name); }
    static const Engine::Method* GetMethod(const Engine::Object& object, std::string_view name);
    static bool HasProperty(const Engine::Object& object, std::string_view name) { return GetProperty(object, name); }
    static const Engine::Member* GetProperty(const Engine::Object& object, std::string_view name);
    /// Returns the method's result; null, with an error in the log, if there is no such method.
    static Engine::Any CallMethod(Engine::Object& object, std::string_view name, const std::vector<Engine::Any>& parameters = {});

    static void AddGradleElements(const std::vector<AndroidGradleElement>& elements);
    /// Inserts the text above the tag in a content file, unless the file already contains it.
    static void PutTextByTag(std::string_view tag, std::string_view text, std::string_view file);
    /// Files in subfolders come before those in the folder itself.
    static std::vector<Engine::Files::Path> GetAllFilesInDirectory(const Engine::Files::Path& directory, std::string_view mask);

private:
    REFLECT(AndroidSettingUtils, Engine::Component)
};

}  // namespace Modules::General
