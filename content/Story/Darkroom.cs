using Game;

namespace Content;

/// <summary>
/// The second process of this tool, which draws with the game's own renderer. `Content paint portraits FOLDER` lets one look at what
/// it makes; on
/// Linux it needs no screen with SDL_VIDEO_DRIVER=offscreen.
/// </summary>
static class Darkroom
{
    public static int Run(string folder)
    {
        var data = Directory.CreateTempSubdirectory("ashgrove-darkroom-");
        try
        {
            IDisposable app;
            try { app = App.Start(new("darkroom", "1") { DataFolder = data.FullName, Size = new(640, 360) }); }
            catch (InvalidOperationException missing)
            {
                Console.Error.WriteLine(missing.Message);
                return Prints.NothingDraws;
            }
            // Only what is asked for is drawn.
            Display.Draws = false;
            using (app) App.Wait(Sittings.Take(folder));
            return 0;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
            return 1;
        }
        finally { data.Delete(recursive: true); }
    }
}
