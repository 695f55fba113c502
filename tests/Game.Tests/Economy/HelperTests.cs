using Quorvik.Core;
using Quorvik.UI;

public class HelperTests
{
    [Theory]
    [InlineData(0.5f, "50%")]
    [InlineData(0.123456f, "12.35%")]
    [InlineData(0.003f, "0.3%")]
    [InlineData(0.0005f, "0.05%")]
    [InlineData(0.000001f, "< 0.001%")]
    [InlineData(0f, "0%")]
    public void Probabilities_have_as_many_decimals_as_needed(float probability, string expected)
    {
        using var app = new TestApp();
        // The text may contain "<", which must not start a tag when it is displayed.
        Assert.Equal(expected, SmartTextParser.Plain(Utils.GetGachaOddPercentageString(probability)));
    }

    [Fact]
    public void Crossed_out_texts_keep_their_images()
    {
        var tags = new List<Tag>();
        SmartTextParser.Parse(Utils.StrikethroughText("<img=SoftCurrency/> 1,200"), tags);
        Assert.Single(tags);
    }

    [Fact]
    public void A_button_can_change_its_price_from_real_money_to_coins()
    {
        using var app = new TestApp();
        var button = new SuperButton();
        Utils.SetButtonCurrencyCost(button, CurrencyType.Premium, 50, showRealMoney: true);
        button.ForceVisualUpdate();
        Assert.Contains(button.Contents, content => content is SuperButtonRealCostText);
        Utils.SetButtonCurrencyCost(button, CurrencyType.Soft, 400, showRealMoney: true);
        button.ForceVisualUpdate();
        Assert.DoesNotContain(button.Contents, content => content is SuperButtonRealCostText);
    }

    [Theory]
    [InlineData("Amber pouch (com.quorvik.dale (test)) ", "Amber pouch")]
    [InlineData("Ten  pieces", "Ten pieces")]
    [InlineData("(Small) pouch", "(Small) pouch")]
    [InlineData("", "")]
    public void Store_titles_are_shown_without_the_name_of_the_game(string title, string expected) =>
        Assert.Equal(expected, Utils.RemoveStoreBundleName(title));

    [Fact]
    public void Random_choices_follow_their_weights()
    {
        Assert.Equal(-1, Utils.GetRandomWeightedIndex([0, -1, 0], out _));
        var counts = new int[4];
        for (int i = 0; i < 4000; i++) counts[Utils.GetRandomWeightedIndex([0, 1, -5, 3], out _)]++;
        Assert.Equal((0, 0), (counts[0], counts[2]));
        Assert.InRange(counts[3] / (float)counts[1], 2.4f, 3.7f);
        Assert.Equal([2, 3, 4], Enumerable.Range(0, 200).Select(_ => new IntRange(2, 4).Random).Distinct().Order());
    }

    [Fact]
    public void Map_signs_at_the_same_point_are_moved_apart()
    {
        var marks = Enumerable.Repeat(new Vector2(5, 5), 7).Append(new(5.01f, 5)).ToList();
        Utils.SeparateOverlappingCircles(marks, 10, 200, 1);
        for (int i = 0; i < marks.Count; i++)
            for (int j = i + 1; j < marks.Count; j++) Assert.True(Vector2.Distance(marks[i], marks[j]) > 20, $"{marks[i]} and {marks[j]}");
    }

    [Fact]
    public void The_waiting_message_closes_with_the_last_scope()
    {
        using var game = new TestGame();
        var outer = new BlockingAsyncScope(0);
        var inner = new BlockingAsyncScope(0);
        inner.Dispose();
        inner.Dispose();
        App.Frame(30);
        Assert.NotNull(GenericLoadingPopup.Instance.Owner.GetBelow<LoadingIconUI>());
        outer.Dispose();
        TestGame.Until(() => GenericLoadingPopup.Instance.Owner.GetBelow<LoadingIconUI>() == null);

        // When the game ends, the popup is destroyed before the scope ends.
        using var unfinished = new BlockingAsyncScope(0);
        GenericLoadingPopup.Instance.Destroy();
    }
}
