namespace Quorvik.PlatformServices;

/// <summary>A value of a statistic.</summary>
public interface IStatValueType : ICloneable;

/// <summary>What kind of values a statistic has.</summary>
public interface IStatDataType : ICloneable;

/// <summary>A value of one kind.</summary>
public abstract class AStatValueType<T>(T value) : IStatValueType
{
    protected static readonly Comparer<T> Comparer = Comparer<T>.Default;

    public T Value => value;
    public abstract object Clone();
}
