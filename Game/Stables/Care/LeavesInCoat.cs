/// <summary>
/// Shows leaves and burrs in the coat of a horse that comes home from the wild. They are on its right side, which the camera at the gate of
/// the orchard sees; in the stall, the player combs them out on the left side.
/// </summary>
sealed class LeavesInCoat : Component
{
    static readonly (string Kind, Vector3 At, Vector3 Along)[] s_places =
    [
        ("Hedge", new(0.2f, 1.24f, 0.36f), new(0, -1, 0.2f)), ("Burrs", new(0.11f, 1.55f, 0.78f), new(0, -0.7f, -0.6f)),
        ("Mud", new(0.24f, 0.94f, -0.02f), new(0, -0.3f, -1)),
    ];

    readonly Horse3DInstanceUI m_horse;
    readonly CurryingDirtPatchGroup[] m_patches;
    HorseModel? m_shown;

    LeavesInCoat(Horse3DInstanceUI horse, CurryingDirtPatchGroup[] patches) => (m_horse, m_patches) = (horse, patches);

    public static SceneObject Build(Horse3DInstanceUI horse)
    {
        var touch = new HorseTouch(horse.Figure);
        CurryingDirtPatchGroup[] patches =
            [.. s_places.Select(place => CurryingDirtPatchGroup.Build(touch, place.Kind, place.At, place.Along))];
        return new("Leaves") { touch, new LeavesInCoat(horse, patches), patches.Select(static patch => patch.Owner) };
    }

    protected override void OnEnable() => m_shown = null;

    /// <summary>Places them on the skin again for each horse, as horses have different builds.</summary>
    protected override void OnLateUpdate()
    {
        if (m_shown == m_horse.HorseDataModel || !m_horse.Initialised) return;
        m_shown = m_horse.HorseDataModel;
        foreach (var patch in m_patches)
        {
            patch.Owner.Active = true;
            patch.Init();
        }
    }
}
