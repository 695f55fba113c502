using Quorvik.Core;

/// <summary>Makes characters behind menus use real time, because game time is paused there.</summary>
static class MenuTime
{
    public static void UseRealTime(SceneObject all)
    {
        var (animators, springs, gestures) = (new List<Animator>(), new List<Springs>(), new List<RiderMotion.AvatarGestures>());
        all.GetAllBelow(animators);
        all.GetAllBelow(springs);
        all.GetAllBelow(gestures);
        var people = new List<AModularCharacter>();
        all.GetAllBelow(people);
        foreach (var animator in animators) animator.TimeKind = TimeKind.Real;
        foreach (var spring in springs) spring.TimeKind = TimeKind.Real;
        foreach (var gesture in gestures) gesture.TimeKind = TimeKind.Real;
        foreach (var person in people) person.TimeKind = TimeKind.Real;
    }
}
