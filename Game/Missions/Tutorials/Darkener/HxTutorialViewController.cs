using Quorvik.Tutorial;

/// <summary>Draws arrows and the dark overlay in the style of the game.</summary>
sealed class HxTutorialViewController : TutorialViewController
{
    /// <summary>Called when a tutorial is interrupted.</summary>
    public override void HideAll()
    {
        base.HideAll();
        TutorialRestrictions.GiveAllBack();
    }

    protected override TutorialDarkenator MakeDarkenator(Box root) => new HxTutorialDarkenator(root, DarkColour);
}
