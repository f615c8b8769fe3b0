#pragma once
#include "engine/store/Files.h"
#include "framework/build/AndroidBuildSettings.h"
#include "framework/singletons/SingletonSceneBehaviour.h"

namespace Modules::General {

/// Works on the build scripts, and on settings whose class is known by name only.
class AndroidSettingUtils final : public SingletonSceneBehaviour<AndroidSettingUtils> {
public:
    static std::vector<std::string> SplitString(std::string_view text);
    /// Two missing lists are equal too.
    static bool IsArraysEquals(const std::vector<std::string>* a, const std::vector<std::string>* b);

    static bool HasMethod(const Engine::Object& object, std::string_view name) { return GetMethod(object, name); }
    static const Engine::Method* GetMethod(const Engine::Object& object, std::string_view name);
    static bool HasProperty(const Engine::Object& object, std::string_view name) { return GetProperty(object, name); }
    static const Engine::Member* GetProperty(const Engine::Object& object, std::string_view name);
    /// Gives what the method returns; none, with an error in the log, when there is no such method.
    static Engine::Any CallMethod(Engine::Object& object, std::string_view name, const std::vector<Engine::Any>& parameters = {});

    static void AddGradleElements(const std::vector<AndroidGradleElement>& elements);
    /// Puts the text above the tag in a file of the content, once: a file that has the text stays as it is.
    static void PutTextByTag(std::string_view tag, std::string_view text, std::string_view file);
    /// Those in folders below before those in the folder itself.
    static std::vector<Engine::Files::Path> GetAllFilesInDirectory(const Engine::Files::Path& directory, std::string_view mask);

private:
    REFLECT(AndroidSettingUtils, Engine::Component)
};

}  // namespace Modules::General
