using Quorvik.Core;

namespace Quorvik.Tutorial;

/// <summary>
/// What tutorials show above all screens: the dark with its hole, and arrows. It goes with its scene: a restart of the game makes another.
/// </summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.AllowFindObjects)]
public class TutorialViewController : Singleton<TutorialViewController>
{
    /// <summary>Of the canvas, above those of the windows.</summary>
    public int Layer { get; init; } = 30;
    public Colour DarkColour { get; init; } = new(0.08f, 0.05f, 0.03f, 0.72f);
    public Colour ArrowColour { get; init; } = Colour.Hex(0xC8943A);
    public Colour ArrowRimColour { get; init; } = Colour.Hex(0xFFF7E8);

    public TutorialDarkenator Darkenator { get; private set; } = null!;
    public TutorialArrowController Arrows { get; private set; } = null!;

    public virtual void HideAll()
    {
        Darkenator.Hide();
        Arrows.Hide();
    }

    /// <summary>A game may have one that can do more.</summary>
    protected virtual TutorialDarkenator MakeDarkenator(Box root) => new(root, DarkColour);

    protected override void OnCreate()
    {
        base.OnCreate();
        var dark = new Box("Dark");
        dark.Add(Darkenator = MakeDarkenator(dark));
        Owner.Add(new Box("Tutorial")
        {
            new Canvas { Layer = Layer },
            dark,
            new Box("Arrows") { (Arrows = new(ArrowColour, ArrowRimColour)) },
        });
    }
}
