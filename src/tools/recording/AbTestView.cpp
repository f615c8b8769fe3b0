/*
 * Connects a switch, a dropdown and a button to the A/B test service. ListenToControls sets them
 * up with what is known at once; the list of groups is completed later by InitializeGroups, which
 * is tried at each update until the remote manifest has arrived. Changes made by the user go to
 * the service, then to the model's callbacks for a group change or a reset, and end with a message
 * to restart.
 */
#include "tools/recording/AbTestView.h"

#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/store/Preferences.h"
#include "framework/Services.h"
#include "platform/abtest/AbTestService.h"
#include "tools/menu/DevContent.h"

namespace UaMenu::V2 {

using namespace Engine;
using namespace Modules::General;

IAbTestService* AbTestView::AbTestServiceInstance() {
    IAbTestService* registered = Services::AbTestService();
    return registered ? registered : &AbTest::AbTestService::Instance();
}

/// The groups by name; empty if no test is running.
static Json GroupsOf(const IAbTestManifestModel& manifest) {
    const auto test = manifest.AbTest();
    return test ? test->Data() : Json::object();
}

void AbTestView::ListenToControls() {
    IAbTestService* service = AbTestServiceInstance();
    // The switch takes the stored state before its callback is attached; otherwise setting it
    // could count as a change by the user.
    testUrlModel.SetValue(service->ShouldUseTestUrl());
    testUrlModel.onChange = {this, &AbTestView::OnTestUrlToggleChanged};
    testUrlTumbler->Init(testUrlModel);
    groupsModel.SetOptions({service->GetDefaultGroupName()});
    groupsDropdown->Init(groupsModel);
    resetModel.onClick = {this, &AbTestView::ResetAbTestData};
    resetButton->Init(resetModel);
}

void AbTestView::InitializeGroups() {
    IAbTestService* service = AbTestServiceInstance();
    // The rest runs once. The flag is set before the stored data is read, so data that can't be
    // parsed is reported once and not at each update.
    if (groupsInitialized || !model || !service->RemoteManifestModel()) return;
    groupsInitialized = true;
    std::vector<std::string> groups{service->GetDefaultGroupName()};
    const Json running = GroupsOf(*service->RemoteManifestModel());
    for (const auto& group : running.items()) groups.push_back(group.key());
    groupsModel.SetOptions(groups);
    try {
        const std::shared_ptr<IAbTestServiceData> data = service->LoadServiceData();
        if (data && !data->ManifestData().is_null()) {
            const IAbTestManifestInfo info = data->GetManifestInfo();
            localManifestETag = info.ETag;
            const auto found = std::find(groups.begin(), groups.end(), info.AbTestGroupName);
            // With groups {default, A, B}, a stored B selects 2; a name that is no longer in the
            // list gives -1.
            groupsModel.SetValue(found != groups.end() ? static_cast<int>(found - groups.begin()) : -1);
        }
    } catch (...) {
        LogCurrentException("The stored group");
        Log::Error("Failed to parse AB Test manifest.");
    }
    groupsModel.onIndexChange = {this, &AbTestView::OnTestGroupChanged};  // set last, so that filling the list doesn't call it
}

void AbTestView::ShowRestartMessage(bool* isUnwanted) {
    // A null flag means the message is always shown. Otherwise the flag is written when the popup
    // is hidden, so it must outlive the popup.
    if (isUnwanted && *isUnwanted) return;
    const auto onHidden = [isUnwanted](bool dontShowAgain) {
        if (isUnwanted) *isUnwanted = dontShowAgain;
    };
    DevContent::Instance()->PopupView().Show("Перезапустите приложение, чтобы изменения вступили в силу", onHidden);
}

void AbTestView::OnTestUrlToggleChanged(const bool& state) {
    AbTestServiceInstance()->SetShouldUseTestUrl(state);
    ShowRestartMessage(&dontShowTestUrlNotification);
}

void AbTestView::OnTestGroupChanged(const int& index) {
    IAbTestService& service = *AbTestServiceInstance();
    const auto manifest = service.RemoteManifestModel();
    const std::string name = groupsModel.Options()[static_cast<size_t>(index)];
    const Json groups = GroupsOf(*manifest);
    // Entry 0 is the default group, which isn't looked up in the test: it is sent with null data,
    // as is a group whose entry isn't an object.
    const auto group = index > 0 ? groups.find(name) : groups.end();
    service.SetManifest(manifest, name, group != groups.end() && group->is_object() ? *group : Json(), localManifestETag);
    // The next start is that of a new player; only the test URL switch is kept.
    Preferences::DeleteAll();
    service.SetShouldUseTestUrl(testUrlModel.Value());
    model->onGroupChanged.Call();
    ShowRestartMessage(&dontShowGroupNotification);
}

void AbTestView::ResetAbTestData() {
    AbTestServiceInstance()->ResetAbTestData();
    // Written again so that the service ends up with what the switch shows, whatever the reset
    // did.
    AbTestServiceInstance()->SetShouldUseTestUrl(testUrlModel.Value());
    model->onReset.Call();
    ShowRestartMessage(nullptr);
}

}  // namespace UaMenu::V2
