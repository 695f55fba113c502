namespace Quorvik.Backend;

public sealed class PollAndEvent;

public class Question;

public sealed class QuestionAndResult : Question;

/// <summary>Part of the backend's service list, for polls among players. The game doesn't call it.</summary>
public sealed class PollService : AUserBoundService
{
    public List<PollAndEvent> AllPolls { get; } = [];
    public List<QuestionAndResult> VoteResults { get; } = [];
    public List<QuestionAndResult> PollResults { get; } = [];
    public List<QuestionAndResult> UserResponse { get; } = [];

    protected override string ServiceURLName => "poll";
    protected override string ServiceVersionString => "v1.2";
}
