/// <summary>Page with the experiments that the player takes part in.</summary>
sealed class CheatMenuABTesting : Component
{
    DropDown m_testsDropdown = null!, m_bucketsDropdown = null!;
    SceneObject m_testsUI = null!, m_noTestsUI = null!;
    List<KeyValuePair<string, string>> m_tests = [];

    public static Box Build()
    {
        var page = new CheatMenuABTesting();
        page.m_testsUI = new Box("Experiments")
        {
            new Column { Spacing = Gap.Tight, Expands = Axis.Width },
            CheatUi.DropDown("Experiment", _ => page.ShowBuckets(), out page.m_testsDropdown),
            CheatUi.DropDown("Version", static _ => { }, out page.m_bucketsDropdown),
        };
        page.m_noTestsUI = CheatUi.Note("The player takes part in no experiment.");
        return CheatUi.Page(page,
            page.m_testsUI, page.m_noTestsUI,
            CheatUi.InertDropDown("Control group"),
            CheatUi.Buttons(CheatUi.Inert("Apply overrides"), CheatUi.Inert("Clear overrides")),
            CheatUi.Buttons(CheatUi.Inert("Log current experiments"), CheatUi.Inert("Apply and restart")));
    }

    protected override void OnEnable()
    {
        m_tests = [.. ABTestingManager.Instance.TestVersions];
        m_testsUI.Active = m_tests.Count > 0;
        m_noTestsUI.Active = m_tests.Count == 0;
        m_testsDropdown.Fill([.. m_tests.Select(static test => test.Key)]);
        ShowBuckets();
    }

    /// <summary>
    /// Lists all variants of the experiment and selects the player's. The service may use variants that are missing from the table.
    /// </summary>
    void ShowBuckets()
    {
        if (m_tests.Count == 0) return;
        var (test, bucket) = m_tests[m_testsDropdown.Value];
        var versions = BalancingManager.Get<ABTestTable>().Rows.Where(row => row.TestID == test);
        List<string> all = [.. versions.Select(static row => row.BucketID)];
        if (!all.Contains(bucket)) all.Add(bucket);
        m_bucketsDropdown.Fill(all, all.IndexOf(bucket));
    }
}
