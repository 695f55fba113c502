using Quorvik.CloudSave;
using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;
using Quorvik.StandIns;
using Quorvik.TreeFlowManager;

namespace Hx.CloudSave;

/// <summary>Shows two saved games side by side and lets the player select one. Also works while the game is starting.</summary>
sealed class HxCloudSaveConflictSingleton : SceneSingleton<HxCloudSaveConflictSingleton>
{
    const string State = "CloudSaveConflictScreen";

    HxCloudSaveConfirmationPopup? m_confirmationPopup;
    HxCloudSaveHelper.CloudConflict? m_saveConflict;
    CloudProfile? m_selectedProfile;
    bool m_waitForProfileSelection;

    /// <summary>Returns true when the player keeps the local game.</summary>
    public async Task<bool> Show(HxCloudSaveHelper.CloudConflict cloudConflict, bool useTreeFlow)
    {
        if (useTreeFlow) FlowManager.Instance.ReliableTrigger(State);
        (m_saveConflict, m_waitForProfileSelection) = (cloudConflict, true);
        UiSounds.Play(UiSounds.PopupPositive);
        await SystemPage.Show(Build(cloudConflict), HandleCloudSavePopupBackButtonLogic, () => !m_waitForProfileSelection);
        m_saveConflict = null;
        cloudConflict.SelectedProfile = m_selectedProfile;
        cloudConflict.OnSelectedCallback(m_selectedProfile);
        m_selectedProfile = null;
        bool isLocalKept = cloudConflict.SelectedProfile == cloudConflict.LocalProfile;
        // The other game requires a restart, which closes all screens anyway.
        if (useTreeFlow && isLocalKept) FlowManager.Instance.ReliableTrigger("Close");
        return isLocalKept;
    }

    public void OnUseLocal()
    {
        Log.Info(LogID.CLOUD_SAVE, "Cloud Conflict Popup OnUseLocal");
        if (m_saveConflict is { LocalProfile: { } local }) Confirm(local).Forget();
    }

    public void OnUseCloud()
    {
        Log.Info(LogID.CLOUD_SAVE, "Cloud Conflict Popup OnUseCloud");
        if (m_saveConflict is { } conflict) Confirm(conflict.ServerProfile).Forget();
    }

    public void HandleCloudSavePopupBackButtonLogic()
    {
        if (m_confirmationPopup != null) m_confirmationPopup.GoBack();
        else if (m_waitForProfileSelection) OnUseCloud();
    }

    /// <summary>Asks for confirmation, because the other game will be lost.</summary>
    async Task Confirm(CloudProfile profile)
    {
        if (m_confirmationPopup != null) return;
        m_confirmationPopup = new();
        try
        {
            if (!await m_confirmationPopup.Show(profile)) return;
            m_selectedProfile = profile;
            m_waitForProfileSelection = false;
        }
        finally { m_confirmationPopup = null; }
    }

    Box Build(HxCloudSaveHelper.CloudConflict conflict)
    {
        var local = CloudSaveComposite.Build(out var localSide);
        var cloud = CloudSaveComposite.Build(out var cloudSide);
        localSide.SetButtonAction(OnUseLocal);
        cloudSide.SetButtonAction(OnUseCloud);
        localSide.Show(conflict.LocalProfile);
        cloudSide.Show(conflict.ServerProfile);
        return StartQuestionPage.Build(nameof(HxCloudSaveConflictWindow), Ui.Popup("cloud_conflict.title",
        [
            Ui.Text(Words.Of(DefaultSave.Instance.IsHeldBack ? "cloud_conflict.body_damaged" : "cloud_conflict.body")),
            new Box("Both") { new Row { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Height }, local, cloud },
        ], null, Ui.Wide));
    }
}
