// Usage: Play [--window] NAME... plays these journeys. `./check NAME` calls it.
bool inWindow = args.Contains("--window");
return Journey.PlayAll(args.Where(word => word != "--window"), inWindow, Console.WriteLine) ? 0 : 1;
