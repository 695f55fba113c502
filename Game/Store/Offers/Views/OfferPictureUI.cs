using Quorvik.UI;

/// <summary>Shows the contents of an offer in front of its background: a horse, or clothes and tack on mannequins.</summary>
sealed class OfferPictureUI : Component, IInformationView<OfferDef>
{
    readonly HorseModelComposite m_horseModelComposite = new();
    readonly HorsePortraitUI m_horsePortrait = new() { PortraitType = HorsePortraitType.Body };
    readonly HorsePortraitUI m_horseMannequinPortrait = new() { PortraitType = HorsePortraitType.Body, ShowMannequin = true };
    readonly PosterUI m_avatarMannequinPortrait = new() { ProfileSize = PortraitSizes.WidePoster };
    readonly Box m_horseModelParent, m_horseMannequinParent, m_avatarMannequinParent;
    readonly SpriteAsyncImage m_backing = new();

    /// <summary>The poster preset for clothes.</summary>
    public string AvatarPosterID { get; init; } = "Offer_Avatar";

    public OfferPictureUI()
    {
        m_horseModelParent = new("Horse") { m_horseModelComposite, m_horsePortrait };
        m_horseMannequinParent = new("Tack") { m_horseMannequinPortrait };
        m_avatarMannequinParent = new("Clothes") { m_avatarMannequinPortrait };
    }

    /// <param name="size">Width and height.</param>
    public static Box Build(Vector2 size, out OfferPictureUI picture)
    {
        picture = new();
        float side = MathF.Min(size.X, size.Y);
        return new("Picture", Pin.At(Align.Centre, size.X, size.Y))
        {
            picture, new RectMask(),
            new Box("Paper") { new Image { TakesPointers = false }, picture.m_backing },
            Square(picture.m_horseModelParent, side), Square(picture.m_horseMannequinParent, side),
            // Wide posters have an aspect ratio of 16:9. In a narrower one, the shadow would be cut off.
            new Box("Poster", Pin.At(Align.Centre, side * 16 / 9, side)) { picture.m_avatarMannequinParent },
        };
    }

    public void Show(OfferDef offer)
    {
        OfferManager.Instance.BreakdownOfferForUI(offer, out var horse, out var horseCosmetics, out var avatarCosmetics);
        m_horseModelParent.Active = horse != null;
        m_horseMannequinParent.Active = horse == null && horseCosmetics.Count > 0;
        m_avatarMannequinParent.Active = horse == null && horseCosmetics.Count == 0 && avatarCosmetics.Count > 0;
        if (horse != null)
        {
            foreach (var tack in horseCosmetics) horse.EquipCosmetic(tack.Slot, tack.CosmeticID, notify: false);
            m_horseModelComposite.Show(horse);
        }
        else if (horseCosmetics.Count > 0)
        {
            var mannequin = HorseModelFactory.Instance.CreateHorseModel(isTransient: true);
            foreach (var tack in horseCosmetics) mannequin.EquipCosmetic(tack.Slot, tack.CosmeticID, notify: true);
            m_horseMannequinPortrait.Show(mannequin);
        }
        else if (avatarCosmetics.Count > 0)
        {
            var avatar = new AvatarModel();
            foreach (var clothes in avatarCosmetics) avatar.EquipCosmetic(clothes.Slot, clothes.CosmeticID);
            var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(AvatarPosterID);
            m_avatarMannequinPortrait.Show(new PosterData(AvatarPosterID, preset, avatar, useMannequins: true));
        }
    }

    /// <summary>Limited offers have their own backgrounds, all others the default one.</summary>
    public void ShowBacking(OfferDef row, OffersModel.CurrentOffer offer)
    {
        var sprite = !string.IsNullOrEmpty(offer.StoreBackingID)
            && OfferManager.Instance.OfferUIDatabase.TryGetLTOBacking(row.OfferSubType, offer.StoreBackingID, out var backing)
            ? backing!.SpriteResource : new(OfferLooks.BUNDLE, OfferLooks.PaperOf(OfferLooks.Welcome));
        m_backing.LoadSprite(sprite, AAsyncImageFadeMode.NoFade, AAsyncImageFadeType.FadeOutThenIn);
    }

    static Box Square(Box picture, float side) => new("Square", Pin.At(Align.Centre, side, side)) { picture };
}
