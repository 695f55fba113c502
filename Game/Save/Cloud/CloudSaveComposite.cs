using Quorvik.CloudSave;
using Quorvik.Localisation;
using Quorvik.UI;

namespace Hx.CloudSave;

/// <summary>Shows one of two saved games: where it is stored, its progress, and the button that selects it.</summary>
sealed class CloudSaveComposite : AInformationComposite<CloudProfile>
{
    const float SideWidth = 540, IconSize = 150;

    readonly record struct CloudSaveDynamicContent(string TitleKey, string SubtitleKey);

    static readonly CloudSaveDynamicContent
        s_local = new("cloud_conflict.local.title", "cloud_conflict.local.subtitle"),
        s_cloud = new("cloud_conflict.cloud.title", "cloud_conflict.cloud.subtitle");

    readonly Box m_titleText = Ui.Heading(Words.Of("")), m_subtitleText = Ui.Text(Words.Of(""), colour: Palette.InkSoft),
        m_valuesContainer = new("Values") { new Column { Expands = Axis.Width } }, m_number = new("Player") { new Column() }, m_button;
    Action? m_buttonAction;

    CloudSaveComposite()
    {
        m_button = Ui.Button(Words.Of(""), OnButtonPressed, "Choose");
        // The flexible height keeps the following elements on both sides at the same level.
        m_subtitleText.Add(new LayoutElement { Flexible = new(-1, 1) });
    }

    public CloudSaveIconUI Icon { get; private set; } = null!;

    public static Box Build(out CloudSaveComposite side)
    {
        side = new();
        var icon = CloudSaveIconUI.Build(IconSize, out var iconUI);
        side.Icon = iconUI;
        return new("Side")
        {
            side, Skin.Surface("card"), new LayoutElement { Min = new(SideWidth, -1), Preferred = new(SideWidth, -1) },
            new Column { Padding = Gap.Roomy, Spacing = Gap.Base, Alignment = Align.Top },
            icon, side.m_titleText, side.m_subtitleText, side.m_valuesContainer, side.m_button, side.m_number,
        };
    }

    /// <summary>Which state of the game it is, or which parts of it are damaged.</summary>
    public static LocalisedValue Subtitle(CloudProfile? profile)
    {
        if (profile is { IsLocal: false }) return Words.Of(s_cloud.SubtitleKey);
        return GameSaveManager.NamesOfLosses() is { Length: > 0 } lost ? Words.Of("cloud_conflict.local.damaged", lost)
            : Words.Of(s_local.SubtitleKey);
    }

    /// <summary>The values that describe a saved game, one below the other.</summary>
    public static Box Values(CloudProfile? profile) => new("Values")
    {
        new Column { Spacing = Gap.Tight, Expands = Axis.Width },
        CloudSaveConfig.EnabledCloudSaveValues.Select(type => CloudSaveValueView.Build(new(IdentifierOf(profile), type), TextSize.Label)),
    };

    /// <summary>The ID of the player's account.</summary>
    public static Box Player(CloudProfile? profile) => new("Player")
    {
        new Column { Expands = Axis.Width },
        CloudSaveValueView.Build(new(IdentifierOf(profile), CloudSaveValueType.VelqorID), TextSize.Small),
    };

    /// <summary>Null when there is no saved game on this side.</summary>
    public void Show(CloudProfile? cloudProfile)
    {
        bool isLocal = cloudProfile?.IsLocal != false;
        var content = isLocal ? s_local : s_cloud;
        m_titleText.Get<LocaliseSmartText>()!.Key = content.TitleKey;
        m_subtitleText.Get<LocaliseSmartText>()!.SetText(Subtitle(cloudProfile));
        Icon.Show(isLocal, CloudSaveIconUI.SymbolType.None);
        ClearValues();
        m_valuesContainer.Add(Values(cloudProfile));
        m_button.Name = isLocal ? "Use this computer" : "Use copy folder";
        m_button.Get<HxButton>()!.SetContent(new SuperButtonLocalisedText(Words.Of(content.TitleKey)));
        m_button.Get<HxButton>()!.Interactable = cloudProfile != null;
        m_number.Add(Player(cloudProfile));
    }

    public void SetButtonAction(Action action) => m_buttonAction = action;
    public void OnButtonPressed() => m_buttonAction?.Invoke();

    public void ClearValues()
    {
        m_valuesContainer.DestroyChildren();
        m_number.DestroyChildren();
    }

    static HxCloudSaveIdentifier? IdentifierOf(CloudProfile? profile) => profile?.CloudIdentifier as HxCloudSaveIdentifier;
}
