/// <summary>Makes characters behind menus use real time, because game time is paused there.</summary>
static class MenuTime
{
    public static void UseRealTime(SceneObject all) => Use(TimeKind.Real, all);

    public static void Use(TimeKind time, SceneObject all)
    {
        var (animators, springs, gestures) = (new List<Animator>(), new List<Springs>(), new List<RiderMotion.AvatarGestures>());
        all.GetAllBelow(animators);
        all.GetAllBelow(springs);
        all.GetAllBelow(gestures);
        var people = new List<AModularCharacter>();
        all.GetAllBelow(people);
        foreach (var animator in animators) animator.TimeKind = time;
        foreach (var spring in springs) spring.TimeKind = time;
        foreach (var gesture in gestures) gesture.TimeKind = time;
        foreach (var person in people) person.TimeKind = time;
    }
}
