using Quorvik.UI;

using static RewardItem;

/// <summary>Builds the card.</summary>
sealed partial class RewardItemUI
{
    public const float Width = 184, Height = 236, HeightWithoutWords = 176;
    const float PictureSize = 112;
    const float RecipeHeight = 62;

    // Turning a card has two halves: it narrows to its edge, then it widens again. Both in seconds.
    const float TurnAway = 0.09f, TurnBack = 0.17f;
    /// <summary>The width of a card that is seen from its edge, as a share of its full width.</summary>
    const float Edge = 0.02f;

    readonly Dictionary<RewardCategory, SceneObject> m_categoryUIs = [];
    readonly List<SceneObject> m_hiddenAtFirst = [];
    readonly HorseCosmeticDefComposite m_horseCosmeticComposite = new();
    readonly AvatarCosmeticDefComposite m_avatarCosmeticComposite = new();
    readonly HorsePortraitUI m_portrait =
        new() { PortraitType = HorsePortraitType.Head, ProfileSize = PortraitSizes.Small, ShowTack = false };
    RarityUI[] m_rarityUIs = [];
    TradeDefComposite? m_tradeDefComposite;
    HxButton m_tapButton = null!;
    SceneObject m_vipLockedState = null!, m_showItemDetailsButton = null!;
    SpriteAsyncImage m_picture = null!;
    GachaIconUI m_gachaIconUI = null!;
    Image m_matOfHorse = null!;
    ASmartText m_amountText = null!;
    /// <summary>The unit of the amount.</summary>
    LocaliseSmartText m_unitText = null!;
    LocaliseSmartText m_itemText = null!;
    TweenAnimator m_tweenAnimator = null!;
    CanvasGroup m_back = null!, m_reason = null!;

    /// <summary>The column layouts from one column up to a maximum; the list uses the widest that fits.</summary>
    public static IReadOnlyList<ColumnProfile> Columns(int most, float gap) =>
        [.. Enumerable.Range(1, most).Select(count => ColumnProfile.Equal(count, count * (Width + gap)))];

    public static Box Build() => Build(withTrade: false);

    /// <summary>The card of a recipe, with space for the items of the trade.</summary>
    public static Box BuildForTrade() => Build(withTrade: true);

    static Box Build(bool withTrade)
    {
        var card = new RewardItemUI { HorizontalAnchor = Anchor.AlignCenter, VerticalAnchor = Anchor.AlignCenter };
        if (withTrade) card.m_tradeDefComposite = new();
        float height = withTrade ? Height + RecipeHeight : Height;
        return new("Reward", Pin.At(Align.Centre, Width, height))
        {
            card,
            card.RewardComposite,
            new LayoutElement { Preferred = new(Width, height) },
            card.Turning(),
        };
    }

    /// <summary>The items that the trade needs, and what the result is used for.</summary>
    static Box Recipe()
    {
        var inputs = Ui.Label("", TextSize.Label);
        return new("Recipe", Pin.Along(Side.Bottom, RecipeHeight) with { Position = new(0, Gap.Tight), Size = new(-16, RecipeHeight) })
        {
            new Column { Alignment = Align.Centre, Expands = Axis.Width }, new TradeInputsUI(inputs.Get<ASmartText>()!),
            inputs, TradeDefTypeUI.Build(),
        };
    }

    Box Turning()
    {
        var back = new Box("Back") { Skin.Surface("cover"), new CanvasGroup { Alpha = 0, TakesPointers = false }.As(out m_back) };
        back.Add(new Box("Seam", Pin.Fill(12)) { new Stitches { Radius = 14, TakesPointers = false } });
        back.Add(new Box("Mark", Pin.At(Align.Centre, 72, 72)) { Skin.Picture(Skin.CreamIcon("horseshoe")) });
        // The label extends above the card, so it is hidden while the card is face down.
        var reason = new Box("Reason") { new CanvasGroup().As(out m_reason) };
        reason.Add(Category(RewardCategory.Bonus, "uncommon", "plus"));
        reason.Add(Category(RewardCategory.Challenge, "epic", "flag"));
        reason.Add(Category(RewardCategory.IVIBonus, "rare", "play"));
        reason.Add(Members());
        return new("Card")
        {
            Skin.Surface("card"),
            m_horseCosmeticComposite,
            m_avatarCosmeticComposite,
            m_tradeDefComposite,
            (m_tweenAnimator = new() { AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Turn(), Enabled = false }),
            Picture(),
            Caption(),
            m_tradeDefComposite == null ? null : Recipe(),
            Lock(),
            reason,
            TapButton(),
            DetailsButton(),
            back,
        };
    }

    TweenSequence Turn()
    {
        Vector3 edge = new(Edge, 1, 1);
        return new(
            [
                new TransformTweenTransition(TurnAway) { { "Local Scale", Vector3.One, edge, Ease.InQuad } },
                new TransformTweenTransition(TurnBack) { { "Local Scale", edge, Vector3.One, Ease.OutBack } },
            ],
            [
                new CanvasGroupTweenTransition(TurnAway, m_back) { { "Opacity", 1f, 1f } },
                new CanvasGroupTweenTransition(0.001f, m_back) { { "Opacity", 1f, 0f } },
            ],
            [
                new CanvasGroupTweenTransition(TurnAway, m_reason) { { "Opacity", 0f, 0f } },
                new CanvasGroupTweenTransition(0.001f, m_reason) { { "Opacity", 0f, 1f } },
            ]);
    }

    Box Picture()
    {
        // Currencies and similar rewards have no rarity.
        var mats = new Dictionary<Rarity, SceneObject> { [Rarity.Default] = new Box("Mat") { Skin.Surface("mat", "commonMat") } };
        for (var rarity = Rarity.Common; rarity < Rarity.Num; rarity++) mats[rarity] = Ui.Mat(rarity);
        m_rarityUIs = [new() { RarityObjects = mats }];
        return new("Mat", Pin.Along(Side.Top, 148) with { Position = new(0, -14), Size = new(-28, 148) })
        {
            m_rarityUIs[0],
            mats.Values,
            Hidden(new("Horse") { Skin.Surface("mat", "white").As(out m_matOfHorse) }),
            Hidden(new("Icon", Pin.At(Align.Centre, PictureSize, PictureSize, 0, 4))
            {
                Skin.Picture(Skin.Icon("gift")), (m_picture = new()),
            }),
            Hidden(new("Face", Pin.At(Align.Centre, PictureSize, PictureSize, 0, 4)) { m_portrait }),
            Hidden(GachaIconUI.Build(PictureSize, out m_gachaIconUI)),
        };
    }

    Box Caption()
    {
        var amount = Ui.Heading("", TextSize.Figure);
        m_amountText = amount.Get<ASmartText>()!;
        var unit = Ui.FittingLine(Ui.Text(Words.Of(""), TextSize.Small, colour: Palette.InkSoft));
        m_unitText = unit.Get<LocaliseSmartText>()!;
        var name = Ui.Fitting(Ui.Label(Words.Of("")));
        m_itemText = name.Get<LocaliseSmartText>()!;
        return new("Words", Pin.Along(Side.Bottom, 64) with
        {
            Position = new(0, m_tradeDefComposite == null ? 8 : 8 + RecipeHeight), Size = new(-16, 64),
        })
        {
            new Box("Amount") { new Column { Alignment = Align.Centre, Expands = Axis.Width }, Hidden(amount), Hidden(unit) },
            Hidden(name),
        };
    }

    /// <summary>A label at the upper edge with the category of the reward.</summary>
    Box Category(RewardCategory category, string colour, string icon) => ShownFor(category, new("Category", Pin.At(Align.Top, 0, 34, 0, 12))
    {
        new SizeFitter { Fits = Axis.Width },
        new Row { Padding = new(8, 0, 12, 0), Spacing = Gap.Hair, Alignment = Align.Centre },
        Skin.Surface("tag", colour),
        new Box("Sign") { new LayoutElement { Preferred = new(22, 22) }, Skin.Picture(Skin.LineIcon(icon), Palette.Cream) },
        Ui.Label(Words.Of(KeyOf(category)), TextSize.Tag, colour: Palette.Cream),
    });

    static string KeyOf(RewardCategory category) => $"reward.category.{(int)category}";

    /// <summary>Cards for members have a stitched border and a crown.</summary>
    Box Members() => ShownFor(RewardCategory.VIP, new("Members")
    {
        new Box("Seam", Pin.Fill(6)) { new Stitches { Radius = 12, Colour = Palette.Brass, TakesPointers = false } },
        new Box("Crown", Pin.At(Align.Top, 48, 48, 0, 20)) { Skin.Picture(Skin.Icon("membership")) },
    });

    Box ShownFor(RewardCategory category, Box decoration)
    {
        m_categoryUIs[category] = decoration;
        return decoration;
    }

    Box TapButton() => new("Tap")
    {
        (m_tapButton = new() { Config = ButtonLook.Config, Type = ButtonLook.Quiet }),
    };

    Box DetailsButton()
    {
        var button = Ui.IconButton("info", ShowItemDetailsOnClick, "Details", ButtonLook.Quiet);
        button.Transform.Pin = Pin.At(Align.TopRight, 52, 52, -2, -2);
        m_showItemDetailsButton = button;
        return Hidden(button);
    }

    Box Lock()
    {
        var veil = new Box("Locked")
        {
            Skin.Surface("mat", "white").As(out var pale),
            new Box("Lock", Pin.At(Align.BottomRight, 44, 44, -8, 66)) { Skin.Picture(Skin.Icon("lock")) },
        };
        // A pale overlay, so that a locked reward stays recognisable.
        pale.Colour = Palette.Paper with { A = 0.35f };
        pale.TakesPointers = false;
        m_vipLockedState = veil;
        return veil;
    }

    /// <summary>Registers a part that is hidden unless a reward needs it.</summary>
    Box Hidden(Box part)
    {
        part.Active = false;
        m_hiddenAtFirst.Add(part);
        return part;
    }
}
