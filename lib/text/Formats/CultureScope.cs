using System.Globalization;

namespace Quorvik.Localisation;

/// <summary>
/// Until it is disposed, numbers are formatted as the player's language writes them: `using var scope = CultureScope.LocalCultureScope();`.
/// Only on the calling thread: what others save at the same moment keeps its decimal points.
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
