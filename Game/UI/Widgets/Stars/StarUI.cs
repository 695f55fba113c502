using Quorvik.UI;

/// <summary>One star of a row, filled in fifths; over its gold lies a second layer for bonus stars.</summary>
sealed class StarUI : Component
{
    public const int MAX_INCREMENTS = 5;

    Routine? m_animationRoutine;
    readonly Image m_goldStar, m_pinkStar;
    readonly SceneObject m_challengeGoldStar, m_challengePinkStar, m_bonusStarEffect;

    StarUI(Image gold, Image pink, SceneObject goalGold, SceneObject goalPink, SceneObject bonusStarEffect)
    {
        (m_goldStar, m_pinkStar, m_challengeGoldStar, m_challengePinkStar) = (gold, pink, goalGold, goalPink);
        m_bonusStarEffect = bonusStarEffect;
    }

    public static Box Build(float size, out StarUI star) => new("Star", Pin.At(Align.Centre, size, size))
    {
        Glow(size).As(out var glow),
        Layer("star", Palette.Ink with { A = 0.15f }, out _),
        Goal(Palette.Brass).As(out var goalGold),
        Goal(Palette.Rose).As(out var goalPink),
        Layer("star", Colour.White, out var gold),
        Layer("star-bonus", Colour.White, out var pink),
        (star = new(gold, pink, goalGold, goalPink, glow)),
    };

    public void SetFill(bool normal, int increments)
    {
        m_animationRoutine?.Stop();
        (normal ? m_goldStar : m_pinkStar).Share = (float)Math.Clamp(increments, 0, MAX_INCREMENTS) / MAX_INCREMENTS;
        m_bonusStarEffect.Active = !normal && increments >= MAX_INCREMENTS;
    }

    /// <summary>An outline, and a dot below the star, for each layer that the goal asks for.</summary>
    public void ShowChallengeStar(bool gold, bool pink) => (m_challengeGoldStar.Active, m_challengePinkStar.Active) = (gold, pink);

    public void StartAnimation(bool normal, int increments, float timePerIncrement)
    {
        SetFill(normal, 0);
        m_animationRoutine = Run(async stop =>
        {
            for (int fifth = 1; fifth <= Math.Min(increments, MAX_INCREMENTS); fifth++)
            {
                (normal ? m_goldStar : m_pinkStar).Share = (float)fifth / MAX_INCREMENTS;
                UiSounds.Play(UiSounds.StarFill);
                if (fifth < Math.Min(increments, MAX_INCREMENTS)) await Loop.Delay(timePerIncrement, TimeKind.Real, stop);
            }
            m_bonusStarEffect.Active = !normal && increments >= MAX_INCREMENTS;
        });
    }

    /// <summary>A full bonus star shines.</summary>
    static Box Glow(float size) => new("Glow", Pin.Fill(-size / 6), active: false)
    {
        new Image { Sprite = Skin.Icon("star"), Colour = Colour.White with { A = 0.35f }, KeepAspect = true, TakesPointers = false },
        new UIReplaceColour { ReplaceColour = Palette.Rose },
        new TweenAnimator { AfterEntrySequence = Moves.Pulse() },
    };

    static Box Layer(string icon, Colour colour, out Image image) => new("Layer")
    {
        new Image
        {
            Sprite = Skin.Icon(icon), Colour = colour, Kind = ImageKind.Filled, FillKind = FillKind.FromLeft,
            KeepAspect = true, TakesPointers = false,
        }.As(out image),
    };

    static Box Goal(Colour colour) => new("Goal", active: false)
    {
        Skin.Picture(Skin.LineIcon("star"), colour),
        new Box("Dot", Pin.At(Align.Bottom, 14, 14, y: -15)) { Skin.Picture(Skin.Shape("stud"), colour) },
    };
}
