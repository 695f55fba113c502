using Quorvik.TreeFlowManager;

/// <summary>
/// The puzzle of the age gate: four numbers written as words must be typed as digits. It asks the child to fetch an adult.
/// </summary>
sealed partial class AgeCognitiveGatePopup : HxWindow
{
    AgeCognitiveNumberPuzzle? m_numberPuzzle;
    bool m_isPassed;

    /// <summary>Null while it is closed.</summary>
    internal static AgeCognitiveGatePopup? Current => Open.OfType<AgeCognitiveGatePopup>().LastOrDefault();
    internal AgeCognitiveNumberPuzzle? Puzzle => m_numberPuzzle;

    public void NumberButtonPressed(int number)
    {
        if (m_numberPuzzle is not { } puzzle || m_inputBlocker.Active || m_isPassed) return;
        puzzle.AddUserInput(number);
        ShowInput();
    }

    /// <summary>Returns from a message to the puzzle, which has new numbers now.</summary>
    public void ClosePopups()
    {
        m_inputBlocker.Active = m_retryPopup.Active = m_failurePopup.Active = false;
        ShowKeypad(true);
    }

    protected override async Task OnShow(FlowContext context)
    {
        ClosePopups();
        m_isPassed = false;
        m_numberPuzzle = new();
        m_numberPuzzle.OnPuzzleGenerated += ShowPuzzle;
        m_numberPuzzle.OnPuzzleSuccess += OnSuccess;
        m_numberPuzzle.OnPuzzleFailure += OnFailure;
        m_numberPuzzle.InitPuzzle();
        WhileShown(static () => s_digits.On = true, static () => s_digits.On = false);
        await base.OnShow(context);
    }

    protected override void OnLanguageChanged() => ShowPuzzle();

    /// <summary>Counts as a failure unless the puzzle was solved, however the popup was closed.</summary>
    protected override async Task OnHide(FlowContext context)
    {
        m_numberPuzzle = null;
        await base.OnHide(context);
        if (m_isPassed) Succeed().Forget();
        else AgeCognitiveGateManager.Instance.OnAgeGateFail();
    }

    /// <summary>The protected action may open a window, so this popup closes first.</summary>
    static async Task Succeed()
    {
        var gate = AgeCognitiveGateManager.Instance;
        while (FlowManager.Instance.IsTransitioning) await Loop.NextFrame(RestartFlowHandler.CancelToken);
        gate.OnAgeGateSuccess();
    }

    void ShowPuzzle()
    {
        m_puzzleQuestion.Text = m_numberPuzzle!.GetLocalisedPuzzleAnswer();
        ShowInput();
    }

    void ShowInput()
    {
        string typed = m_numberPuzzle?.UserInput ?? "";
        for (int i = 0; i < m_places.Count; i++) m_places[i].Text = i < typed.Length ? typed[i].ToString() : "";
    }

    void ShowKeypad(bool isShown)
    {
        m_keypad.Interactable = isShown;
        m_keypad.Alpha = isShown ? 1 : 0;
    }

    void OnSuccess()
    {
        m_isPassed = true;
        Close();
    }

    void OnFailure(bool canRetry)
    {
        m_inputBlocker.Active = true;
        ShowKeypad(false);
        var message = canRetry ? m_retryPopup : m_failurePopup;
        message.Active = true;
        Focus.Select(Ui.FirstChoice(message));
        UiSounds.Play(UiSounds.PopupNegative);
        if (!canRetry) AgeCognitiveGateManager.Instance.OnAgeGateFail();
    }
}
