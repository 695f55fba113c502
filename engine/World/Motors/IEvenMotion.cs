namespace Engine;

/// <summary>An object that moves in physics steps and is drawn interpolated between them.</summary>
interface IEvenMotion
{
    void BeginStep();
    /// <summary>share is the position of the current time between the last two steps.</summary>
    void Draw(float share);
}
