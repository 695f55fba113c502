/// <summary>What a horse does that nobody rides; kinds of horses may each do it in their own way.</summary>
enum AIStateType { Idle, Corralling, NavigateToDestination, FollowPlayer }
