namespace Quorvik.PlatformServices;

/// <summary>The id of something on one platform.</summary>
public interface IPlatformID : ICloneable;

/// <summary>An id that consists of a single value.</summary>
public abstract class APlatformID<T>(T value) : IPlatformID
{
    public T Value => value;
    public abstract object Clone();
}

/// <summary>A string, as most platforms use.</summary>
public sealed class StringPlatformID(string value) : APlatformID<string>(value)
{
    public override object Clone() => new StringPlatformID(Value);
}
