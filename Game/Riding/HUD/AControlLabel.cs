using Quorvik.Localisation;

/// <summary>Base class of labels that name keys or buttons: they change with the device in use and with the language.</summary>
abstract class AControlLabel : Component
{
    protected abstract void Refresh();

    protected override void OnEnable()
    {
        Input.DeviceChanged += Refresh;
        LocalisationManager.OnLanguageChangedEvent += Refresh;
        Refresh();
    }

    protected override void OnDisable()
    {
        Input.DeviceChanged -= Refresh;
        LocalisationManager.OnLanguageChangedEvent -= Refresh;
    }
}
