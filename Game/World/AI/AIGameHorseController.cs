/// <summary>Will steer a horse that nobody rides.</summary>
sealed class AIGameHorseController : Component
{
    /// <summary>Once in each physics step.</summary>
    public void OnSystemFixedUpdate() { }
}
