using System.Globalization;
using Quorvik.Backend;
using Quorvik.StandIns;

/// <summary>Driver commands for the backend, mostly to simulate errors.</summary>
static class BackendCommands
{
    const string Usage = "PATH NoAnswer|Late|Status|Error|BadJson|Offline [CODE] [TIMES]", Next = "driver.backend-fails";

    static bool? s_lastName;

    /// <summary>Applies an error that was requested for the next start.</summary>
    public static void ApplyRequestedFailure(EmbeddedBackend backend)
    {
        if (!Driver.IsOn || Prefs.Get(Next, "").Split(' ') is not [var path, var kind, var code, var times]) return;
        Prefs.Delete(Next);
        backend.SetFailure(path,
            Read(kind, float.Parse(code, CultureInfo.InvariantCulture), float.Parse(times, CultureInfo.InvariantCulture)));
    }

    public static void Add()
    {
        Driver.Add("backend-fails", $"backend-fails {Usage}", Fail);
        Driver.Add("backend-fails-next", $"backend-fails-next {Usage}", words => Prefs.Set(Next,
            FormattableString.Invariant($"{words.Word()} {words.Word()} {words.NumberOr(0)} {words.NumberOr(-1)}")));
        Driver.Add("backend-works", "backend-works", _ => Embedded().ClearFailures());
        Driver.Add("check-name", "check-name TEXT", words =>
        {
            s_lastName = null;
            Check(words.Word()).Forget();
        });
        Driver.AddState("backend", static () => new
        {
            id = HxVelqorManager.HxInstance.VelqorID,
            loggedIn = HxVelqorManager.HxInstance.VelqorUser?.IsAuthenticated == true,
            ready = HxVelqorManager.HxInstance.IsReady,
            time = HxVelqorManager.HxInstance.GetService<TimeService>()?.ComputedCurrentServerTimeRaw,
            reliable = HxVelqorManager.HxInstance.GetService<TimeService>()?.ServerTimeReliability == TimeService.Reliability.TimeReliable,
            nameIsFit = s_lastName,
            consent = Backend.Embedded?.ConsentActionOf(HxVelqorManager.HxInstance.VelqorID),
        });
    }

    internal static void Fail(DriverWords words)
    {
        words.Usage = Usage;
        string path = words.Word();
        Embedded().SetFailure(path, Read(words.Word(), words.NumberOr(0), words.NumberOr(-1)));
    }

    static async Task Check(string name) => s_lastName = await VelqorUtils.ValidateUserInputText(name);

    static BackendFailure Read(string kind, float code, float times) => Enum.TryParse(kind, out BackendFailure.Kinds how)
        ? new(how, (int)code) { Times = (int)times } : throw new DriverException($"There is no failure \"{kind}\".");

    static EmbeddedBackend Embedded() => Backend.Embedded ?? throw new DriverException("The game doesn't use the embedded backend.");

    [AtStart]
    static void Reset() => s_lastName = null;
}
