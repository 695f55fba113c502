using System.Globalization;

namespace Quorvik.Localisation;

/// <summary>
/// Formats numbers in the way of the player's language until it is disposed: `using var scope = CultureScope.LocalCultureScope();`. Only
/// affects the calling thread, so that data saved on other threads keeps its decimal points.
/// </summary>
public readonly struct CultureScope : IDisposable
{
    readonly CultureInfo m_before;

    CultureScope(CultureInfo culture)
    {
        m_before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = culture;
    }

    public static CultureScope LocalCultureScope() => new(LocalisationManager.Details.CultureInfo);
    public void Dispose() => CultureInfo.CurrentCulture = m_before;
}
