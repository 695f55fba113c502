using System.Globalization;
using Quorvik.UI;

/// <summary>Shows a level and its XP as plain text.</summary>
abstract class AMenuFrameLevelUI(ASmartText text, string format) : Component
{
    protected void Show(int level, int xp) => text.Text = string.Format(CultureInfo.InvariantCulture, format, level, xp);
}

sealed class MenuFramePlayerLevelUI(ASmartText text) : AMenuFrameLevelUI(text, "PL: {0:N0}\nXP: {1:N0}")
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

sealed class MenuFrameClosetLevelUI(ASmartText text) : AMenuFrameLevelUI(text, "CL: {0:N0}\nXP: {1:N0}")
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
