using Quorvik.Platform;

/// <summary>Makes way for the system's sheet: it can be answered while the flow moves, and its keys don't steer the horse.</summary>
sealed class SheetWay : IDisposable
{
    readonly IDisposable m_input = UIInput.Lift();
    readonly DisableInputActionMapsScope? m_ride = HxPlayerInput.Exists ? new() : null;

    SheetWay() => BackButton.Listen();

    public void Dispose()
    {
        m_ride?.Dispose();
        m_input.Dispose();
    }

    [AtStart]
    static void Register() => SystemSheet.MakeWay = static () => new SheetWay();
}
