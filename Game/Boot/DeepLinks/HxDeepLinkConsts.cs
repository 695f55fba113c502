using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Texts for buttons that open another screen.</summary>
static class HxDeepLinkConsts
{
    public static void SetButtonDeeplinkToGameModeText(HxButton button, GameMode mode)
    {
        string? key = mode switch
        {
            GameMode.TimeTrials => "core.deeplink_time_trial",
            GameMode.FlagChase => "core.deeplink_flag_chase",
            GameMode.StyleEvent => "core.deeplink_style_event",
            GameMode.BarrelRacing => "core.deeplink_barrel_racing",
            _ => null,
        };
        if (key == null) Log.Error(LogID.UI, "Unhandled GameMode: {0}", mode);
        else button.SetContent(new SuperButtonLocalisedText(Words.Of(key)));
    }
}
