using Quorvik.Core;

namespace Quorvik.Tutorial;

/// <summary>
/// Owns what tutorials draw above all screens: the darkening and the arrows. It is destroyed with its scene; a restart of the game
/// creates a new one.
/// </summary>
[SingletonFlags(CreationFlags.AllowAutomaticCreation | CreationFlags.AllowFindObjects)]
public class TutorialViewController : Singleton<TutorialViewController>
{
    /// <summary>The layer of its canvas, above those of windows.</summary>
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

    /// <summary>Override it to use a subclass.</summary>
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
