using Quorvik.Tutorial;

/// <summary>Arrows and dark in the colours of the game.</summary>
sealed class HxTutorialViewController : TutorialViewController
{
    protected override TutorialDarkenator MakeDarkenator(Box root) => new HxTutorialDarkenator(root, DarkColour);
}
