using System.Globalization;
using Quorvik.UI;

/// <summary>The panels of the developer menu that show the log.</summary>
static class LogPanels
{
    /// <summary>The right edge of the menu.</summary>
    const int Left = CheatMenuLook.Width + 2 * Gap.Base;

    public static Box Logs()
    {
        var lines = Ui.Text("", TextSize.Small, Align.BottomLeft);
        var panel = Panel("DebugLogs", "Debug logs", Pin.Fill(new(Left, Gap.Base, Gap.Base, Gap.Base)), new Box("View")
        {
            new LayoutElement { Flexible = new(-1, 1) }, new RectMask(),
            // Aligned at the bottom, so that the newest line is always visible.
            new Box("Lines", Pin.Along(Side.Bottom, 0))
            {
                new SizeFitter { Fits = Axis.Height }, new Column { Expands = Axis.Width }, lines,
            },
        });
        lines.Add(new ConsoleViewer(panel));
        return panel;
    }

    /// <summary>Saves the log to a file, since the game sends no mail.</summary>
    public static Box Email()
    {
        var answer = Ui.Text("No mail is sent from here. The last lines of the journal go into a file beside the saved game.",
            TextSize.Body, Align.Left);
        var pin = Pin.Along(Side.Top, 0) with
        {
            Position = new((Left - Gap.Base) / 2, -Gap.Base), Size = new(-Left - Gap.Base, 0),
        };
        var panel = Panel("EmailDebugLogs", "Send debug logs", pin, answer,
            CheatUi.Buttons(CheatUi.Button("Write logs", () => answer.Get<ASmartText>()!.Text = SmartTextParser.Escape(Write()))));
        panel.Add(new SizeFitter { Fits = Axis.Height });
        return panel;
    }

    static Box Panel(string name, string title, Pin pin, params IEnumerable<SceneObject> contents)
    {
        var heading = Ui.Heading(title, TextSize.Figure);
        Ui.Place(heading, Align.Left);
        return new(name, pin)
        {
            Ui.Paper(), new Column { Padding = Gap.Roomy, Spacing = Gap.Base, Expands = Axis.Width }, heading, contents,
        };
    }

    /// <summary>Returns a text with the path of the file.</summary>
    static string Write()
    {
        string path = Path.Combine(App.DataFolder,
            string.Create(CultureInfo.InvariantCulture, $"journal-{Clock.Machine.GetUtcNow():yyyyMMdd-HHmmss}.txt"));
        try
        {
            File.WriteAllLines(path, Journal.Last().Select(static line => $"{line.Frame} {line.Severity}: {line.Text}"));
            return $"No mail was sent. The logs lie in {path}.";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return $"The logs can't be written: {error.Message}";
        }
    }
}
