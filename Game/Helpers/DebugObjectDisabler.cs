/// <summary>Destroys its object, depending on these settings; for objects that only developers need. This game doesn't use it.</summary>
sealed class DebugObjectDisabler : Component
{
    public bool DisabledByNoCheats { get; init; } = true;
    public bool DisabledByVideoBuild { get; init; } = true;
    public bool DisabledByNonEditorBuild { get; init; }
    public bool DisabledByUserTestBuild { get; init; }

    public bool CanDisable() => DisabledByNoCheats || DisabledByNonEditorBuild;

    protected override void OnCreate()
    {
        if (CanDisable()) Owner.Destroy();
    }
}
