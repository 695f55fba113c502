using System.Globalization;

/// <summary>Shows the ID of the player's account, for support.</summary>
sealed class VelqorIDUI(SceneObject plate, LocaliseSmartText localisedText) : Component
{
    protected override void OnStart() => Run(ShowWhenKnown);

    protected override void OnDestroy()
    {
        if (HxVelqorManager.Exists) HxVelqorManager.Instance.OnVelqorIDChanged -= Show;
    }

    async Task ShowWhenKnown(CancellationToken stop)
    {
        await Loop.Until(static () => HxVelqorManager.Exists, stop);
        HxVelqorManager.Instance.OnVelqorIDChanged += Show;
        if (HxVelqorManager.Instance.VelqorID is > 0 and var id) Show(id);
    }

    void Show(long id)
    {
        localisedText.UpdateParameters(id.ToString(CultureInfo.InvariantCulture));
        plate.Active = true;
    }
}
