using System.Globalization;
using Quorvik.Core;
using Quorvik.Localisation;

/// <summary>Four digits, shown as words, that the player must type. There are two attempts, each with new digits.</summary>
sealed class AgeCognitiveNumberPuzzle
{
    const string Words = "core.age_gate_";

    static readonly string[] s_keys =
    [
        $"{Words}zero", $"{Words}one", $"{Words}two", $"{Words}three", $"{Words}four",
        $"{Words}five", $"{Words}six", $"{Words}seven", $"{Words}eight", $"{Words}nine",
    ];

    readonly int m_totalPuzzleAttempts = 2, m_puzzleLength = 4;
    int m_currentPuzzleAttempts;
    string m_userInput = "";

    public event Action? OnPuzzleGenerated;
    public event Action? OnPuzzleSuccess;
    /// <summary>The argument says whether another attempt follows.</summary>
    public event Action<bool>? OnPuzzleFailure;

    /// <summary>The digits typed so far.</summary>
    public string UserInput => m_userInput;
    internal string Answer { get; private set; } = "";
    internal int Length => m_puzzleLength;

    public void InitPuzzle()
    {
        m_currentPuzzleAttempts = 0;
        GeneratePuzzle();
    }

    public void AddUserInput(int digit)
    {
        m_userInput += digit.ToString(CultureInfo.InvariantCulture);
        ValidateAnswer();
    }

    /// <summary>"two, seven, zero, five" in the player's language.</summary>
    public string GetLocalisedPuzzleAnswer() => global::Words.List(Answer.Select(GetLocalisedNumber));

    static string GetLocalisedNumber(char digit) => LocalisationManager.Instance.Translate(s_keys[digit - '0']);

    void GeneratePuzzle()
    {
        (Answer, m_userInput) = ("", "");
        for (int i = 0; i < m_puzzleLength; i++) Answer += Chance.Random.Next(s_keys.Length).ToString(CultureInfo.InvariantCulture);
        m_currentPuzzleAttempts++;
        OnPuzzleGenerated?.Invoke();
    }

    void ValidateAnswer()
    {
        if (m_userInput.Length < m_puzzleLength) return;
        if (m_userInput == Answer) OnPuzzleSuccess?.Invoke();
        else PuzzleFailure();
    }

    void PuzzleFailure()
    {
        bool canRetry = m_currentPuzzleAttempts < m_totalPuzzleAttempts;
        if (canRetry) GeneratePuzzle();
        OnPuzzleFailure?.Invoke(canRetry);
    }
}
