namespace Quorvik.PlatformServices;

/// <summary>A value of a statistic.</summary>
public interface IStatValueType : ICloneable;

/// <summary>The data type of a statistic.</summary>
public interface IStatDataType : ICloneable;

/// <summary>Base class of values of type T.</summary>
public abstract class AStatValueType<T>(T value) : IStatValueType
{
    protected static readonly Comparer<T> Comparer = Comparer<T>.Default;

    public T Value => value;
    public abstract object Clone();
}
