// Kills a process at any moment while it saves, and checks that its last completed save still exists: dotnet
// artifacts/bin/SaveKill/release/SaveKill.dll [TIMES]
using System.Diagnostics;

if (args is ["--save", var folder])
{
    Writer.Run(folder);
    return 0;
}

int times = args.Length > 0 ? int.Parse(args[0]) : 1000;
const int AtOnce = 4;
int lost = 0;
Parallel.For(0, AtOnce, new() { MaxDegreeOfParallelism = AtOnce }, worker =>
{
    string home = Directory.CreateTempSubdirectory("hx-kill-").FullName;
    var random = new Random(worker);
    for (int i = worker; i < times; i += AtOnce)
        if (!Survives(home, random)) Interlocked.Increment(ref lost);
    Directory.Delete(home, recursive: true);
});
Console.WriteLine($"{times} times killed, {lost} times lost");
return lost == 0 ? 0 : 1;

static bool Survives(string home, Random random)
{
    using var saving = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(Writer).Assembly.Location, "--save", home])
    {
        RedirectStandardOutput = true,
    })!;
    int finished = int.Parse(saving.StandardOutput.ReadLine()!);
    Thread.Sleep(TimeSpan.FromMilliseconds(random.NextDouble() * 20));
    saving.Kill();
    while (saving.StandardOutput.ReadLine() is { Length: > 0 } line)
        if (int.TryParse(line, out int number)) finished = Math.Max(finished, number);
    saving.WaitForExit();
    // Another save may have been written whose number wasn't printed any more.
    return Writer.Read(home) is { } found && (found == finished || found == finished + 1);
}
