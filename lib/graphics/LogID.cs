using Quorvik.Core.Logging;

namespace Quorvik.Graphics;

/// <summary>The log category of the graphics library.</summary>
public static class LogID
{
    public static readonly int GRAPHIC = EngineLog.CreateCategory("Graphic", new Colour(0.7f, 0.5f, 1));
}
