// Usage: Play [--window] NAME... plays these journeys; `./check NAME` calls it. Play --course-times measures the courses of barrels.
if (args.Contains("--course-times"))
{
    CourseTimes.Write(Console.WriteLine);
    return 0;
}
bool inWindow = args.Contains("--window");
return Journey.PlayAll(args.Where(word => word != "--window"), inWindow, Console.WriteLine) ? 0 : 1;
