namespace Quorvik.QualitySettings;

/// <summary>A quality level of the engine, identified by its index.</summary>
public sealed class QualitySettingReference(int index)
{
    string? m_name;

    public int Index
    {
        get;
        set
        {
            if (field != value) m_name = null;
            field = value;
        }
    } = index;

    public string Name => m_name ??= Index >= 0 && Index < Quality.Levels.Count ? Quality.Levels[Index].Name : "Invalid Level";
}
