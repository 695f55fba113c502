// Usage: Play [--window] NAME... plays these journeys; `./check NAME` calls it. Play --windows NAME... plays them under Wine, with the
// Windows version that `./check --windows` builds. Play --course-times measures all races, or only the named barrel courses; with --trials
// or --flags, it measures time trials or flag chases, or only the named ones. Play --wrong-way HOURS SEED... uses random inputs; with
// --stays, it never leaves the game. Play --kills N [DEAL...] kills the game N times during each of the deals in deals.txt. Play
// --first-hour [BUCKET LESSON...] plays all tutorials, and leaves the game in each of these lessons. Play --first-hour --random SEED...
// uses random inputs in each of them. Play --summer [SEED...] [MISSION [MISSION]] plays the whole story, with three seeds unless some are
// given. It can continue an earlier run from the first mission, and end at the second one; with --beginner, the player rides and dresses
// badly. Play --turning-rides counts how often a horse stops dead while the player keeps turning.
if (args.Contains("--course-times"))
{
    string[] courses = [.. args.Where(static word => !word.StartsWith('-'))];
    if (args.Contains("--trials")) CourseTimes.WriteTrials(Console.WriteLine, courses);
    else if (args.Contains("--flags")) CourseTimes.WriteFlags(Console.WriteLine, courses);
    else CourseTimes.Write(Console.WriteLine, courses);
    return 0;
}
if (args is ["--wrong-way", var hours, .. var seeds])
    return seeds.Where(static word => word != "--stays").Count(seed => WrongWay.Play(int.Parse(seed), seeds.Contains("--stays"),
        Console.WriteLine, player => player.Hours >= double.Parse(hours)) != null);
if (args is ["--kills", var kills, .. var names])
    return Deal.PlayAll(int.Parse(kills), names, Console.WriteLine) ? 0 : 1;
if (args is ["--turning-rides"])
{
    using var game = TurningRides.Start();
    Console.WriteLine(TurningRides.Count(game, 1, Console.WriteLine));
    return 0;
}
if (args is ["--first-hour", "--random", .. var randomSeeds])
    return randomSeeds.Count(seed => !FirstHour.PlayAround(int.Parse(seed), Console.WriteLine));
if (args is ["--first-hour"]) return FirstHour.PlayAll(Console.WriteLine) ? 0 : 1;
if (args is ["--first-hour", var bucket, .. var lessons]) return FirstHour.Play(bucket, lessons, Console.WriteLine) == null ? 0 : 1;
if (args is ["--summer", .. var words]) return Summer.PlayAll(words, Console.WriteLine) ? 0 : 1;
bool inWindow = args.Contains("--window");
int failed = 0;
if (args.Contains("--windows"))
    PlayedGame.WindowsProgram = Path.Combine(Journey.Root, "artifacts/AshgroveDale-windows/AshgroveDale.exe");
Journey.PlayAll(args.Where(static word => !word.StartsWith("--")), inWindow, (name, fault, seconds) =>
{
    if (fault != null) Interlocked.Increment(ref failed);
    Console.WriteLine($"{name}: {fault ?? "good"} ({seconds:0} s)");
});
return failed == 0 ? 0 : 1;
