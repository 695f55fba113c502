using Quorvik.UI;

/// <summary>A level and its XP in plain words.</summary>
abstract class AMenuFrameLevelUI(LocaliseSmartText text) : Component
{
    protected void Show(int level, int xp) => text.UpdateParameters(Utils.GetNumberString(level), Utils.GetNumberString(xp));
}

sealed class MenuFramePlayerLevelUI(LocaliseSmartText text) : AMenuFrameLevelUI(text)
{
    protected override void OnStart()
    {
        PlayerXPManager.Instance.OnXPChanged += OnXPChanged;
        OnXPChanged(0);
    }

    protected override void OnDestroy()
    {
        if (PlayerXPManager.Exists) PlayerXPManager.Instance.OnXPChanged -= OnXPChanged;
    }

    void OnXPChanged(int change) => Show(PlayerXPManager.Instance.GetPlayerLevel(), PlayerXPManager.Instance.GetPlayerXPTowardsNextLevel());
}

sealed class MenuFrameClosetLevelUI(LocaliseSmartText text) : AMenuFrameLevelUI(text)
{
    protected override void OnStart()
    {
        ClosetXPManager.Instance.OnXPChanged += OnXPChanged;
        OnXPChanged(0);
    }

    protected override void OnDestroy()
    {
        if (ClosetXPManager.Exists) ClosetXPManager.Instance.OnXPChanged -= OnXPChanged;
    }

    void OnXPChanged(int change) => Show(ClosetXPManager.Instance.GetClosetLevel(), ClosetXPManager.Instance.GetClosetXPTowardsNextLevel());
}
