namespace Quorvik.PlatformServices;

/// <summary>What a platform calls one of our things.</summary>
public interface IPlatformID : ICloneable;

/// <summary>One that holds a single value.</summary>
public abstract class APlatformID<T>(T value) : IPlatformID
{
    public T Value => value;
    public abstract object Clone();
}

/// <summary>A word, as most platforms have it.</summary>
public sealed class StringPlatformID(string value) : APlatformID<string>(value)
{
    public override object Clone() => new StringPlatformID(Value);
}
