using Quorvik.Core;

/// <summary>
/// Silences all actions but the way back until it is disposed; scopes may overlap and end in any order. What is switched on
/// meanwhile works.
/// </summary>
sealed class DisableInputActionMapsScope : IDisposable
{
    readonly List<IDisposable> m_holds = [];

    public DisableInputActionMapsScope()
    {
        foreach (var (id, map) in HxPlayerInput.Instance.ActionMaps)
            if (id != HxInputActionMap.Android_Back && map.On) m_holds.Add(map.Hold());
    }

    public void Dispose()
    {
        foreach (var hold in m_holds) hold.Dispose();
        m_holds.Clear();
    }
}
