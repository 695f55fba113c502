using Quorvik.Tutorial;

/// <summary>The player is at this place, and the change of screens has come that far.</summary>
sealed class HxTreeFlowCondition(TutorialHxWindow window = TutorialHxWindow.MainHubScreen,
    TreeFlowConditionType type = TreeFlowConditionType.ScreenVisible) : ATutorialCondition
{
    // The ride itself is called after what it belongs to.
    readonly TreeFlowCondition m_condition = new(window == TutorialHxWindow.GameScreen ? "Game" : window.ToString(), type);

    public override bool IsConditionMet() => m_condition.IsConditionMet();
}

/// <summary>Somebody talks about this.</summary>
sealed class ConversationLaunchedCondition(string conversationID = "") : ATutorialCondition
{
    public override bool IsConditionMet() => ConversationPopup.CurrentConversationID == conversationID;
}

/// <summary>The player rides for this; None in the menus.</summary>
sealed class GameModeCondition(GameMode gameMode = GameMode.None) : ATutorialCondition
{
    public override bool IsConditionMet() => GameManager.GetCurrentGameMode() == gameMode;
}

/// <summary>The player rides.</summary>
sealed class InGameCondition : ATutorialCondition
{
    public override bool IsConditionMet() => Utils.IsInGame;
}

/// <summary>There is something to point at. An index of -1 means the only one of its tag.</summary>
sealed class TargetExistsCondition(string targetTag = "", int targetIndex = -1) : ATutorialCondition
{
    public override bool IsConditionMet() =>
        targetTag.Length > 0 && TutorialTarget.GetTarget(targetTag, targetIndex, isNullOk: true) != null;
}
