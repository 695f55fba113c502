using Quorvik.TreeFlowManager;
using Quorvik.UI;
using static CosmeticsMannequinsDisplay;

/// <summary>Shows a whole set on a mannequin, beside the list of its pieces.</summary>
sealed class CollectionSetPreviewPopup : HxWindow<CollectionSetPreviewPopup.ContextData>
{
    const string HeaderKey = "collection.preview.title";
    const float ListWidth = 430, Top = Ui.FrameHeight + Gap.Tight, PictureSize = 64;

    readonly MannequinRoom m_room;
    readonly Box m_panel, m_pieces;

    public sealed record ContextData(
        PreviewMode PreviewMode, string SetNameKey, IReadOnlyList<AvatarCosmeticDef>? AvatarCosmetics,
        IReadOnlyList<HorseCosmeticDef>? HorseCosmetics);

    CollectionSetPreviewPopup(MannequinRoom room)
    {
        m_room = room;
        m_panel = new("Pieces", Pin.Along(Side.Right, ListWidth) with
        {
            Position = new(-Gap.Margin, (Gap.Margin - Top) / 2), Size = new(ListWidth, -Top - Gap.Margin),
        })
        {
            SnugPanel.Of(new("Inside", Pin.Fill(Gap.Tight)) { new Column { Expands = Axis.Both }, Ui.ScrollColumn(0, out m_pieces) }),
        };
    }

    [Scene("CollectionSetPreviewPopup")]
    static void Build(Scene scene)
    {
        scene.Add(MannequinRoom.Build(out var room).As(out var all));
        var controls = new UITouchCameraControls();
        room.Display.CameraControls = controls;
        var popup = new CollectionSetPreviewPopup(room)
        {
            SecondaryGameObjects = [all], MenuFrameState = MenuFrameElements.BackButton, DisableInputActionMaps = true,
            HeaderStringKey = HeaderKey,
        };
        scene.AddScreen(popup, new Box("View")
        {
            new Image { Colour = Colour.Clear }, controls, new FigureTurning { Screen = popup, Controls = controls },
        }, popup.m_panel);
    }

    [Tour("CollectionSetPreviewPopup", From = CollectionScreen.Place)]
    static object Country() => new ContextData(PreviewMode.Horse, "set.set_country", null,
        [.. HorseCosmeticManager.Instance.GetAllCosmeticDefs().Where(static tack => tack.SetId == "set_country")]);

    /// <summary>Shows the clothes of the set; if it has none, its tack.</summary>
    public static void Launch(SetDef set, IReadOnlyList<AvatarCosmeticDef> avatarCosmetics, IReadOnlyList<HorseCosmeticDef> horseCosmetics)
    {
        if (avatarCosmetics.Count > 0) Launch(set, avatarCosmetics);
        else Launch(set, horseCosmetics);
    }

    public static void Launch(SetDef set, IReadOnlyList<AvatarCosmeticDef> avatarCosmetics) =>
        Launch(new(PreviewMode.Avatar, set.DisplayStringKey, avatarCosmetics, null));
    public static void Launch(SetDef set, IReadOnlyList<HorseCosmeticDef> horseCosmetics) =>
        Launch(new(PreviewMode.Horse, set.DisplayStringKey, null, horseCosmetics));

    protected override async Task Fill(ContextData context)
    {
        m_pieces.DestroyChildren();
        foreach (var piece in context.AvatarCosmetics ?? []) m_pieces.Add(Piece(piece));
        foreach (var piece in context.HorseCosmetics ?? []) m_pieces.Add(Piece(piece));
        m_room.Owner.Active = true;
        using var wait = new BlockingAsyncScope(showDelay: 0);
        await m_room.Display.Show(context.PreviewMode, context.AvatarCosmetics, context.HorseCosmetics);
    }

    protected override void OnUpdate() => m_room.Free = SubjectFraming.Beside(m_panel.Transform);

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        MenuFrameOverlay.Instance?.SetHeaderTextStringKey(HeaderKey, Words.Of(Context.SetNameKey));
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        m_room.Owner.Active = false;
    }

    /// <summary>Builds a line for a piece, with a tick if the player has it.</summary>
    static Box Piece(ICosmeticDef piece)
    {
        var name = Ui.Text(piece.GetLocalisedDisplayName(), TextSize.Small + 2, Align.Left);
        name.Add(new LayoutElement { Flexible = new(1, -1) });
        var picture = new SpriteAsyncImage();
        var row = new Box("Piece")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left },
            new Box("Picture")
            {
                new LayoutElement { Min = new(PictureSize), Preferred = new(PictureSize), Flexible = Vector2.Zero },
                new Box("Icon") { new Image { KeepAspect = true, TakesPointers = false }, picture },
            },
            name, CollectionManager.Instance.IsAcquired(piece.CollectibleId) ? Ui.Icon("tick", 34) : null,
        };
        var sprite = piece is HorseCosmeticDef
            ? HorseCosmeticManager.Instance.HorseCosmeticIconTextureDatabase?.GetUISprite(piece.CosmeticID)
            : AvatarCosmeticManager.Instance.AvatarCosmeticIconTextureDatabase?.GetUISprite(piece.CosmeticID);
        if (sprite != null) picture.LoadSprite(sprite);
        return row;
    }

    static void Launch(ContextData data) => FlowManager.Instance.ReliableTriggerWithContext("CollectionSetPreviewPopup", data);
}
