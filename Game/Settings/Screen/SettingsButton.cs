using System.Globalization;
using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.UI;

namespace Hx.Settings;

/// <summary>A row with a button that performs an action.</summary>
sealed class SettingsButton : ASettingsBehaviour
{
    readonly HxButton m_button;
    SettingsItem m_settingsItem = null!;

    SettingsButton(Box button) => m_button = button.Get<HxButton>()!;

    public static Box Build() => Build(ButtonLook.Plain);
    /// <summary>Builds the button in the style of the membership.</summary>
    public static Box BuildForMembers() => Build(ButtonLook.Member);

    public override void Show(SettingsItem settingsItem)
    {
        m_settingsItem = settingsItem;
        ShowName(IconOf(settingsItem), settingsItem.TextKey);
        m_button.Owner.Name = $"{settingsItem.SettingType}";
        m_button.SetContent(new SuperButtonLocalisedText(Words.Of(settingsItem.SubTextKey)));
        m_button.Clicked = settingsItem.OnClick;
        switch (settingsItem.SettingType)
        {
            case OtherSettingsType.RenameAvatar:
                Label.Get<LocaliseSmartText>()!.UpdateParameters(SmartTextParser.Escape(GameState.Instance.PlayerAvatar.AvatarName));
                break;
            case OtherSettingsType.VelqorID when HxVelqorManager.HxInstance.VelqorUser is { } user: SetVelqorID(user.VelqorID); break;
        }
    }

    /// <summary>Shows the player's Velqor ID, which customer support asks for.</summary>
    void SetVelqorID(long id)
    {
        var texts = LocalisationManager.Instance;
        ShowText($"{texts.Translate(m_settingsItem.TextKey)}: {id.ToString(CultureInfo.InvariantCulture)}\n"
            + texts.TranslateWithParameter("VERSION", ProjectConfig.Instance.BuildVersion));
        m_button.Clicked = OnCopyVelqorID;
    }

    void OnCopyVelqorID()
    {
        Clipboard.Text = Label.Get<ASmartText>()!.Text;
        m_button.SetContent(new SuperButtonLocalisedText(Words.Of("settings.velqor_copied")));
    }

    static Box Build(int type)
    {
        var button = Ui.Button(Words.Of("settings.edit_button"), static () => { }, "Button", type: type);
        return new SettingsButton(button).Frame(button);
    }
}
