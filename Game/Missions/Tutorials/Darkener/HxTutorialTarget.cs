using Quorvik.Tutorial;

/// <summary>A tutorial target whose highlighted area differs from the control that takes presses.</summary>
interface IHxVisualTarget
{
    RectTransform? VisualTransform { get; }
}

/// <summary>A control that tutorials can point at.</summary>
class HxTutorialTarget(string targetTag) : TutorialTarget(targetTag), IHxVisualTarget
{
    /// <summary>The area to highlight; when null, that of the object itself.</summary>
    public RectTransform? VisualTarget { get; init; }
    public RectTransform? VisualTransform => VisualTarget ?? Transform as RectTransform;
}

static class LessonTargets
{
    /// <summary>Makes the control available to tutorials under this tag.</summary>
    public static Box Taught(this Box thing, string tag)
    {
        thing.Add(new HxTutorialTarget(tag));
        return thing;
    }
}
