/*
 * Logs the lifecycle calls a component receives as "name call" lines in a list passed in by the
 * test, so that recorders sharing one list show the order of calls between components.
 */
namespace Engine.Tests;

/// <summary>Records its calls in a list.</summary>
class Recorder(string name, List<string> calls) : Component
{
    /// <summary>
    /// Created, Updated and Disabled run after the line of their call was added, so lines from a
    /// callback follow it; UpdatedLate runs without a line.
    /// </summary>
    public Action? Created, Updated, UpdatedLate, Disabled;

    public void Hear() => calls.Add($"{name} hear");

    protected override void OnCreate()
    {
        calls.Add($"{name} create");
        Created?.Invoke();
    }

    protected override void OnEnable() => calls.Add($"{name} enable");
    protected override void OnStart() => calls.Add($"{name} start");

    protected override void OnUpdate()
    {
        calls.Add($"{name} update");
        Updated?.Invoke();
    }

    protected override void OnLateUpdate() => UpdatedLate?.Invoke();

    protected override void OnDisable()
    {
        calls.Add($"{name} disable");
        Disabled?.Invoke();
    }

    protected override void OnDestroy() => calls.Add($"{name} destroy");
}

[Order(-5)]
sealed class EarlyRecorder(string name, List<string> calls) : Recorder(name, calls);

[Order(5)]
sealed class LateRecorder(string name, List<string> calls) : Recorder(name, calls);
