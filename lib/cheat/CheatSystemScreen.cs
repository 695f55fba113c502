using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.UI;

namespace Quorvik.Cheat;

/// <summary>
/// The developer menu: groups of buttons, pages, and the path back to higher groups. Belongs on the root object of the menu, which is
/// inactive while the menu is closed.
/// </summary>
public sealed class CheatSystemScreen : SceneSingleton<CheatSystemScreen>
{
    const int MostOutput = 2000;

    static readonly int s_log = EngineLog.CreateCategory("Cheats");

    readonly CheatEntries m_entries = new();
    string m_path = "";

    public event Action OnCheatScreenShown = static () => { };
    public event Action OnCheatScreenHidden = static () => { };

    public SerializableDictionary<string, Colour> Tints { get; init; } = [];
    /// <summary>Conditions under which buttons are available, by ValidatorKey.</summary>
    public Dictionary<string, Func<bool>> Validators { get; init; } = [];

    /// <summary>Shows the name of the open group or page.</summary>
    public required ASmartText Label { get; init; }
    public required ASmartText TextOutputArea { get; init; }
    /// <summary>Inactive while there is no text.</summary>
    public required SceneObject TextOutputParent { get; init; }
    public required ScrollGrid ButtonParent { get; init; }
    public required Prefab CheatButtonTemplate { get; init; }
    public required Prefab NavigationButtonTemplate { get; init; }
    public required SceneObject BreadcrumbParent { get; init; }
    /// <summary>The template for the first entry of the path, the main menu.</summary>
    public required Prefab BreadcrumbButtonTemplate { get; init; }
    /// <summary>The template for the groups in between.</summary>
    public required Prefab BreadcrumbSubButtonTemplate { get; init; }
    /// <summary>The list of buttons; inactive while a page is open.</summary>
    public required SceneObject GeneralParent { get; init; }
    public required CheatValueInput CheatValueInput { get; init; }
    public required SceneObject CustomScreenParent { get; init; }
    public List<CustomCheatScreen> CustomCheatScreens { get; } = [];
    public List<Cheat> Cheats { get; } = [];
    public string RootLabel { get; init; } = "";

    /// <summary>The path of the open group or page; empty for the main menu.</summary>
    public string Path => m_path;
    public string Output => TextOutputArea.Text;
    public CustomCheatScreen? ShownScreen { get; private set; }

    public void Add(CustomCheatScreen page)
    {
        CustomCheatScreens.Add(page);
        CustomScreenParent.Add(page.Owner);
    }

    /// <summary>Opens the group or page that was open last, if it still exists.</summary>
    public void Show()
    {
        if (Owner.Active) return;
        Owner.Active = true;
        Open(m_path);
        OnCheatScreenShown();
    }

    public void Hide()
    {
        if (!Owner.Active) return;
        CheatValueInput.Cancel();
        OnCheatScreenHidden();
        Owner.Active = false;
    }

    public void Toggle()
    {
        if (Owner.Active) Hide();
        else Show();
    }

    /// <summary>Opens a page or a group by its full path. If it isn't available, the group above it is opened.</summary>
    public void Open(string path)
    {
        CheatValueInput.Cancel();
        var page = CustomCheatScreens.Find(page => page.FullPath == path && IsOffered(page));
        m_entries.Collect(path, [.. CustomCheatScreens.Where(IsOffered), .. Cheats.Where(IsOffered)]);
        if (page == null && m_entries.Count == 0 && path.Length > 0)
        {
            Open(Above(path));
            return;
        }
        m_path = path;
        Print("");
        if (ShownScreen != page) ShownScreen?.Hide();
        ShownScreen = page;
        GeneralParent.Active = page == null;
        ShowWay();
        if (page != null) page.Show();
        else ButtonParent.ResetAll(resetScrollPosition: true);
    }

    /// <summary>Goes up one level, or closes the menu.</summary>
    public void Up()
    {
        if (CheatValueInput.Owner.Active) CheatValueInput.Cancel();
        else if (m_path.Length == 0) Hide();
        else Open(Above(m_path));
    }

    /// <summary>Shows a text below the buttons, replacing the previous one.</summary>
    public void Print(string text)
    {
        TextOutputArea.Text = SmartTextParser.Escape(text.Length > MostOutput ? text[..MostOutput] : text);
        TextOutputParent.Active = text.Length > 0;
    }

    public void Ask(string question, string value, Action<string> submit, ContentType type = ContentType.Standard) =>
        CheatValueInput.Ask(question, value, answer => Try(() => submit(answer)), type);

    protected override void OnCreate()
    {
        base.OnCreate();
        ButtonParent.Provider = new Cells(this);
    }

    bool IsOffered(ICreatesCheatButton button) =>
        button.ValidatorKey.Length == 0 || Validators.TryGetValue(button.ValidatorKey, out var isValid) && isValid();

    static string Above(string path) => path[..Math.Max(path.LastIndexOf('/'), 0)];

    /// <summary>Shows the message of an exception, and leaves the menu open.</summary>
    void Try(Action act)
    {
        try { act(); }
        catch (Exception error)
        {
            Print(error.Message);
            Log.Warning(s_log, "{0}", error);
        }
        ButtonParent.RefreshVisibleObjects();
    }

    void ShowWay()
    {
        for (int i = BreadcrumbParent.Transform.Count - 1; i >= 0; i--) BreadcrumbParent.Transform[i].Owner.Destroy();
        Label.Text = SmartTextParser.Escape(m_path.Length == 0 ? RootLabel : m_path[(m_path.LastIndexOf('/') + 1)..]);
        if (m_path.Length == 0) return;
        AddCrumb(BreadcrumbButtonTemplate, RootLabel, "");
        for (int end = m_path.IndexOf('/'); end >= 0; end = m_path.IndexOf('/', end + 1))
            AddCrumb(BreadcrumbSubButtonTemplate, m_path[(m_path.LastIndexOf('/', end - 1) + 1)..end], m_path[..end]);
    }

    void AddCrumb(Prefab template, string label, string path)
    {
        var crumb = template.Spawn(BreadcrumbParent.Transform);
        crumb.Name = label;
        crumb.Add(new CheatMenuContext(path));
        var button = crumb.Get<BreadcrumbButton>()!.Button;
        button.SetContent(new SuperButtonText(label));
        button.Clicked = () => Open(path);
    }

    void Press(ICreatesCheatButton pressed)
    {
        if (pressed is CustomCheatScreen page) Open(page.FullPath);
        else if (pressed is Cheat cheat) Try(() => cheat.Run(this));
    }

    /// <summary>Creates the cells of the open group.</summary>
    sealed class Cells(CheatSystemScreen menu) : IScrollGridProvider
    {
        public int ScrollGridItemCount() => menu.m_entries.Count;

        public Prefab ScrollGridTemplate(int itemIndex) =>
            menu.m_entries[itemIndex].Button == null ? menu.NavigationButtonTemplate : menu.CheatButtonTemplate;

        public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
        {
            var entry = menu.m_entries[itemIndex];
            cell.Owner.Name = entry.Label;
            if (cell is NavigationButton group)
            {
                group.Button.SetContent(new SuperButtonText(entry.Label));
                group.Button.Clicked = () => menu.Open(entry.Path);
            }
            else if (cell is CheatButton cheat && entry.Button is { } offered)
            {
                cheat.Button.SetContent(new SuperButtonText(entry.Label));
                cheat.Button.SetContent(new SuperButtonColourTint(menu.Tints.GetValueOrDefault(offered.TintKey, Colour.White)));
                cheat.Button.SetContent(new SuperButtonToggle((offered as Cheat)?.IsOn));
                cheat.Button.Clicked = () => menu.Press(offered);
            }
        }
    }
}
