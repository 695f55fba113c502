using Quorvik.UI;

/// <summary>Hands a mission of the story to all views below.</summary>
sealed class StoryMissionComposite : AInformationComposite<StoryMission>;

/// <summary>Hands somebody who talks to all views below.</summary>
sealed class NPCPortraitSetupComposite : AInformationComposite<NPCPortraitSetup>;
