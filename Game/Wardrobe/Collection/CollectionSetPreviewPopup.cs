using Quorvik.TreeFlowManager;
using static CosmeticsMannequinsDisplay;

/// <summary>A whole set on a mannequin: clothes on a person, or tack on a horse.</summary>
sealed class CollectionSetPreviewPopup : HxWindow<CollectionSetPreviewPopup.ContextData>
{
    const string HeaderKey = "collection.preview.title";

    readonly MannequinRoom m_room;

    public sealed record ContextData(
        PreviewMode PreviewMode, string SetNameKey, IReadOnlyList<AvatarCosmeticDef>? AvatarCosmetics,
        IReadOnlyList<HorseCosmeticDef>? HorseCosmetics);

    CollectionSetPreviewPopup(MannequinRoom room) => m_room = room;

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
        });
    }

    [Tour("CollectionSetPreviewPopup", From = CollectionScreen.Place)]
    static object Country() => new ContextData(PreviewMode.Horse, "set.set_country", null,
        [.. HorseCosmeticManager.Instance.GetAllCosmeticDefs().Where(static tack => tack.SetId == "set_country")]);

    /// <summary>The clothes, if there are any.</summary>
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
        m_room.Owner.Active = true;
        using var wait = new BlockingAsyncScope(showDelay: 0);
        await m_room.Display.Show(context.PreviewMode, context.AvatarCosmetics, context.HorseCosmetics);
    }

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

    static void Launch(ContextData data) => FlowManager.Instance.ReliableTriggerWithContext("CollectionSetPreviewPopup", data);
}
