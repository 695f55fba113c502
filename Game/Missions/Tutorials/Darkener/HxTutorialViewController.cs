using Quorvik.Tutorial;

/// <summary>Arrows and dark in the colours of the game.</summary>
sealed class HxTutorialViewController : TutorialViewController
{
    /// <summary>A lesson has broken off.</summary>
    public override void HideAll()
    {
        base.HideAll();
        Withheld.GiveAllBack();
    }

    protected override TutorialDarkenator MakeDarkenator(Box root) => new HxTutorialDarkenator(root, DarkColour);
}
