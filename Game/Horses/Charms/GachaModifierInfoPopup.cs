using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Explains a charm.</summary>
sealed class GachaModifierInfoPopup : HxWindow<GachaModifierInfoPopup.ContextData>
{
    const float PictureSize = 170;

    readonly GachaModifierComposite m_gachaModifierComposite = new();

    public sealed record ContextData(GachaModifier Modifier);

    [Scene("GachaModifierInfoPopup")]
    static void Build(Scene scene)
    {
        var popup = new GachaModifierInfoPopup();
        var title = Ui.PopupTitle(Words.Of(""));
        var about = Ui.Text("");
        title.Add(new GachaModifierNameUI(title.Get<LocaliseSmartText>()!));
        var card = Ui.Popup(title,
        [
            new Box("Pictures")
            {
                new Row { Spacing = Gap.Base, Alignment = Align.Centre }, GachaModifierItemIconUI.Build(PictureSize),
                GachaIconUI.Build(PictureSize, out _),
            },
            Ui.ScrollColumn(Ui.Tall - PictureSize, about),
        ], [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back")]);
        about.Add(new GachaModifierDescUI(about.Get<ASmartText>()!));
        card.Add(popup.m_gachaModifierComposite);
        scene.AddPopup(popup, card);
    }

    [Tour("GachaModifierInfoPopup")]
    static object Charm() => new ContextData(BalancingManager.Get<GachaModifierTable>().Rows[0]);

    public static void Launch(GachaModifier gachaModifier) =>
        FlowManager.Instance.TriggerWithContext("GachaModifierInfoPopup", new ContextData(gachaModifier));

    protected override Task Fill(ContextData context)
    {
        m_gachaModifierComposite.Show(context.Modifier);
        return Task.CompletedTask;
    }
}
