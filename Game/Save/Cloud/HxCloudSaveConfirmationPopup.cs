using Quorvik.CloudSave;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Hx.CloudSave;

/// <summary>Asks for confirmation, and shows which saved game the player keeps and which is replaced.</summary>
sealed class HxCloudSaveConfirmationPopup
{
    const string LOCAL_BUTTON = "cloud_conflict.local.title", CLOUD_BUTTON = "cloud_conflict.cloud.title",
        LOCAL_WARNING = "cloud_conflict.confirm_local_warning", CLOUD_WARNING = "cloud_conflict.confirm_cloud_warning";
    const float IconSize = 120;

    bool m_deciding = true, m_useProfile;
    CloudProfile? m_profile;

    /// <summary>Returns true when the player confirms.</summary>
    public async Task<bool> Show(CloudProfile cloudProfile)
    {
        (m_profile, m_deciding) = (cloudProfile, true);
        await SystemPage.Show(Build(cloudProfile), GoBack, () => !m_deciding);
        return m_useProfile;
    }

    public void UseProfile()
    {
        (m_deciding, m_useProfile) = (false, true);
        Log.Info(LogID.CLOUD_SAVE, m_profile!.IsLocal ? "Use Local in confirmation" : "Use Cloud in confirmation");
    }

    public void GoBack()
    {
        (m_deciding, m_useProfile) = (false, false);
        Log.Info(LogID.CLOUD_SAVE, "Go back from cloud confirmation");
    }

    Box Build(CloudProfile profile)
    {
        var chosen = CloudSaveIconUI.Build(IconSize, out var titleIconUI);
        var other = CloudSaveIconUI.Build(IconSize, out var warningIconUI);
        titleIconUI.Show(profile.IsLocal, CloudSaveIconUI.SymbolType.Check);
        warningIconUI.Show(!profile.IsLocal, CloudSaveIconUI.SymbolType.Cross);
        return StartQuestionPage.Build(nameof(HxCloudSaveConfirmationPopup), Ui.Popup(profile.IsLocal ? LOCAL_BUTTON : CLOUD_BUTTON,
            [
                new Box("Icons") { new Row { Spacing = Gap.Wide, Alignment = Align.Centre }, chosen, other },
                Ui.Text(CloudSaveComposite.Subtitle(profile), colour: Palette.InkSoft),
                CloudSaveComposite.Values(profile),
                Ui.Text(Words.Of(profile.IsLocal ? LOCAL_WARNING : CLOUD_WARNING)),
                CloudSaveComposite.Player(profile),
            ],
            [
                Ui.Button(Words.Of("BUTTON_BACK"), GoBack, "Back"),
                Ui.MainButton(Words.Of("cloud_conflict.confirm"), UseProfile, "Confirm"),
            ]));
    }
}
