/// <summary>
/// Disables all input actions except Escape until it is disposed. Scopes can overlap and end in any order. Action maps that are enabled
/// meanwhile work.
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
