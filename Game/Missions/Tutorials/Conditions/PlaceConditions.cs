using Quorvik.Tutorial;

/// <summary>True when a screen has reached a certain stage of its transition.</summary>
sealed class HxTreeFlowCondition(TutorialHxWindow window = TutorialHxWindow.MainHubScreen,
    TreeFlowConditionType type = TreeFlowConditionType.ScreenVisible) : ATutorialCondition
{
    // The flow state of GameScreen is called "Game".
    readonly TreeFlowCondition m_condition = new(window == TutorialHxWindow.GameScreen ? "Game" : window.ToString(), type);

    /// <summary>
    /// A ride is reached as soon as it is loaded, so that the next action can change its display before the player sees it.
    /// </summary>
    public static HxTreeFlowCondition ArrivalAt(TutorialHxWindow window) =>
        new(window, window == TutorialHxWindow.GameScreen ? TreeFlowConditionType.ScreenLoaded : TreeFlowConditionType.ScreenVisible);

    public override bool IsConditionMet() => m_condition.IsConditionMet();
}

/// <summary>True while a certain conversation is shown.</summary>
sealed class ConversationLaunchedCondition(string conversationID = "") : ATutorialCondition
{
    public override bool IsConditionMet() => ConversationPopup.CurrentConversationID == conversationID;
}

/// <summary>True during a ride in this game mode; None means outside rides.</summary>
sealed class GameModeCondition(GameMode gameMode = GameMode.None) : ATutorialCondition
{
    public override bool IsConditionMet() => GameManager.GetCurrentGameMode() == gameMode;
}

/// <summary>True during a ride.</summary>
sealed class InGameCondition : ATutorialCondition
{
    public override bool IsConditionMet() => Utils.IsInGame;
}

/// <summary>True when a target with this tag exists. An index of -1 means that there is only one.</summary>
sealed class TargetExistsCondition(string targetTag = "", int targetIndex = -1) : ATutorialCondition
{
    public override bool IsConditionMet() =>
        targetTag.Length > 0 && TutorialTarget.GetTarget(targetTag, targetIndex, isNullOk: true) != null;
}
