/// <summary>Letters about the evening before.</summary>
public class DiaryTests
{
    [Fact]
    public void No_letter_is_repeated_within_a_month()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        DiaryManager.Rest(0);
        var read = new List<string>();
        for (int evening = 0; evening < 62; evening++)
        {
            foreach (var deed in Enum.GetValues<EveningDeed>()) DiaryManager.Note(deed, "Hazel");
            Assert.Null(DiaryManager.Write());
            TestGame.Skip(TimeSpan.FromDays(1));
            var letter = DiaryManager.Write();
            Assert.Null(DiaryManager.Write());
            if (letter == null) continue;
            Assert.DoesNotContain("#", letter.Title + letter.Body);
            Assert.DoesNotContain(letter.Id, read.TakeLast(30));
            read.Add(letter.Id);
        }
        Assert.True(read.Distinct().Count() > 30);
        Assert.InRange(GameState.Instance.Diary.Letters.Count, 1, 7);
    }

    [Fact]
    public void A_letter_uses_the_horses_name_in_the_current_language()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        DiaryManager.Rest(0);
        DiaryManager.Note(EveningDeed.Rode, PlayerHorseManager.Instance.GetCurrentRidingHorse());
        TestGame.Skip(TimeSpan.FromDays(1));
        var letter = DiaryManager.Write()!;
        Assert.Contains("Hazel", letter.Body);
        App.Wait(Quorvik.Localisation.LocalisationManager.Instance.ChangeLanguage("arabic"));
        Assert.Contains("هيزل", letter.Body);
    }

    /// <summary>The date changes while the player is still in the game.</summary>
    [Fact]
    public void An_evening_that_continues_after_midnight_counts_as_one()
    {
        using var game = new TestGame(PracticeGame.AddShares, "2027-06-14 23:30");
        DiaryManager.Rest(0);
        DiaryManager.Note(EveningDeed.Named, "Hazel");
        TestGame.Skip(TimeSpan.FromHours(1));
        Assert.Null(DiaryManager.Write());
        DiaryManager.Note(EveningDeed.Rode, "Hazel");
        TestGame.Skip(TimeSpan.FromHours(20));
        Assert.Equal("morning:named_pimsy", DiaryManager.Write()?.Id);
    }

    /// <summary>A rider has promised to bring cake on the next day.</summary>
    [Fact]
    public void A_promised_letter_arrives_whatever_else_has_happened()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        DiaryManager.Rest(0);
        foreach (var deed in Enum.GetValues<EveningDeed>()) DiaryManager.Note(deed, "Hazel");
        TestGame.Skip(TimeSpan.FromHours(20));
        Assert.Equal("morning:cake_pimsy", DiaryManager.Write()?.Id);
    }

    /// <summary>A horse is befriended under the name that it had in the hills, and named afterwards.</summary>
    [Fact]
    public void A_letter_uses_the_name_that_the_player_has_given()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        DiaryManager.Rest(0);
        DiaryManager.Note(EveningDeed.Befriended, "Ilka");
        DiaryManager.Note(EveningDeed.Rode, "Hazel");
        DiaryManager.Rename("Ilka", "Snowflake");
        TestGame.Skip(TimeSpan.FromHours(20));
        Assert.Contains("Snowflake", DiaryManager.Write()?.Body);
    }
}
