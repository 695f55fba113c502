namespace Quorvik.Core;

/// <summary>How far an entry of the start-up table is, or the whole table.</summary>
public enum InitState { Uninitialised, Initialising, Initialised }

/// <summary>A manager or a named step of the start-up table.</summary>
sealed class StartUpEntry(string name, object? singleton, Func<Task<bool>> initialise, Type[] needs, string[] dependentOnCallbacks)
{
    public object? Singleton => singleton;
    public InitState InitState { get; private set; }
    /// <summary>All that must be ready before.</summary>
    public List<StartUpEntry> Dependencies { get; } = [];
    public Task<bool>? Work { get; private set; }
    public Type[] Needs => needs;
    public string[] DependentOnCallbacks => dependentOnCallbacks;

    /// <summary>It has not begun, and all that it needs is ready.</summary>
    public bool DependencyCriteriaMet
    {
        get
        {
            if (InitState != InitState.Uninitialised) return false;
            foreach (var dependency in Dependencies)
                if (dependency.InitState != InitState.Initialised) return false;
            return true;
        }
    }

    public void Start()
    {
        InitState = InitState.Initialising;
        Work = Begin();
    }

    public void Finish() => InitState = InitState.Initialised;

    public override string ToString() => name;

    /// <summary>Whatever goes wrong, even at once, is found in the task.</summary>
    async Task<bool> Begin() => await initialise();
}
