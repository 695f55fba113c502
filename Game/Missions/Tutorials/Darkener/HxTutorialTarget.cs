using Quorvik.Tutorial;

/// <summary>Something whose hole in the dark lies around another part of the interface than the one that takes presses.</summary>
interface IHxVisualTarget
{
    RectTransform? VisualTransform { get; }
}

/// <summary>A part of a screen that lessons can point at.</summary>
class HxTutorialTarget(string targetTag) : TutorialTarget(targetTag), IHxVisualTarget
{
    /// <summary>What is seen of it; without one, the object itself.</summary>
    public RectTransform? VisualTarget { get; init; }
    public RectTransform? VisualTransform => VisualTarget ?? Transform as RectTransform;
}

static class LessonTargets
{
    /// <summary>Lessons can point at it.</summary>
    public static Box Taught(this Box thing, string tag)
    {
        thing.Add(new HxTutorialTarget(tag));
        return thing;
    }
}
