namespace Engine;

/// <summary>Moves in steps and is drawn evenly between them.</summary>
interface IEvenMotion
{
    void BeginStep();
    /// <summary>Share: how far time is from the last step to the next.</summary>
    void Draw(float share);
}
