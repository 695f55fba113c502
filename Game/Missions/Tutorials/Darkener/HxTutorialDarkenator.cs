using Quorvik.Tutorial;

/// <summary>The dark with several holes: each finger reaches the target that it has pressed.</summary>
sealed class HxTutorialDarkenator(Box root, Colour colour) : TutorialDarkenator(root, colour)
{
    public void AddTarget(string targetTag, int targetIndex = -1) { }
}
