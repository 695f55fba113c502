using Quorvik.RateGame;
using static Quorvik.RateGame.IRateGameFlow;

public class RateGameTests
{
    [Theory]
    [InlineData("Yes Yes", "rate", "HavingFun_ThumbsUp Great_RateGame")]
    [InlineData("Yes No", "", "HavingFun_ThumbsUp Great_Skip")]
    [InlineData("No Yes", "rate", "HavingFun_ThumbsDown Sorry_RateGame")]
    [InlineData("No Other", "support", "HavingFun_ThumbsDown Sorry_SendFeedback")]
    [InlineData("No No", "", "HavingFun_ThumbsDown Sorry_Skip")]
    // Closing the question is no answer.
    [InlineData("", "", "")]
    [InlineData("No", "", "HavingFun_ThumbsDown")]
    public void Each_answer_opens_its_page(string answers, string page, string conversions)
    {
        using var app = new TestApp();
        var flow = new Answers(answers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<InputType>));
        App.Wait(RateGameManager.ShowRateGamePrompt(flow));
        Assert.Equal((page, conversions, true), (flow.Page, string.Join(' ', flow.Conversions), flow.IsClosed));
    }

    sealed class Answers(IEnumerable<InputType> answers) : IRateGameFlow
    {
        readonly Queue<InputType> m_answers = new(answers);

        public string Page { get; private set; } = "";
        public List<RateGameButton> Conversions { get; } = [];
        public bool IsClosed { get; private set; }

        public Task<bool> OpenPrompt() => Task.FromResult(true);
        public Task<InputType> PromptLikeGame() => Next();
        public Task<InputType> PromptRateGame() => Next();
        public Task<InputType> PromptGiveFeedback() => Next();
        public Task OpenRateGameSite() => Open("rate");
        public Task OpenCustomerSupportSite() => Open("support");

        public Task ClosePrompt()
        {
            IsClosed = true;
            return Task.CompletedTask;
        }

        public void AnalyticsEvent(RateGameSteps step, RateGameButton button, CountType countType)
        {
            if (countType == CountType.Conversion) Conversions.Add(button);
        }

        Task<InputType> Next() => m_answers.TryDequeue(out var answer) ? Task.FromResult(answer)
            : Task.FromException<InputType>(new OperationCanceledException());

        Task Open(string page)
        {
            Page = page;
            return Task.CompletedTask;
        }
    }
}
