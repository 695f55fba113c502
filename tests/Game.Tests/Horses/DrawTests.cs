using Quorvik.Core;

public class DrawTests
{
    const int ClosetLevel = 9;

    static HorseGachaManager Draw => HorseGachaManager.Instance;

    [Fact]
    public void Horses_are_drawn_with_the_probabilities_that_the_game_lists()
    {
        const int Horses = 20_000;
        using var game = new TestGame(state => state.ClosetXP.ClosetLevel = ClosetLevel);
        foreach (GachaModifier[] charms in (GachaModifier[][])[[], [Charm("charm_acorn"), Charm("charm_mist")]])
        {
            Chance.Seed(5);
            foreach (var charm in charms) GameState.Instance.Inventory.SetItemCount(charm.ItemID, 1);
            var counts = Enumerable.Range(0, (int)HorseGachaElementType.NumTypes).Select(_ => new Dictionary<string, int>()).ToArray();
            for (int i = 0; i < Horses; i++)
            {
                var horse = Draw.PullFromGacha(1, charms).Single();
                var looks = horse.Visuals;
                Count(HorseGachaElementType.Colour, looks.ColourID);
                Count(HorseGachaElementType.Pattern, looks.PatternID);
                Count(HorseGachaElementType.Dilution, looks.DilutionID);
                Count(HorseGachaElementType.Sooty, looks.SootyID);
                Count(HorseGachaElementType.Blonde, looks.BlondeID);
                Count(HorseGachaElementType.Grey, looks.GreyPercentageID);
                Count(HorseGachaElementType.FaceMarking, looks.FaceMarkingID);
                Count(HorseGachaElementType.LegMarking, looks.LegMarkingRearRightID);
                Count(HorseGachaElementType.Attribute, horse.AttributeIDs[1]);
                Count(HorseGachaElementType.TraitRarity, horse.Traits[0].TraitRarity.ToString());
            }
            var odds = Draw.GetGachaOdds(charms, ClosetLevel);
            for (var type = HorseGachaElementType.Colour; type < HorseGachaElementType.NumTypes; type++)
            {
                if (type is >= HorseGachaElementType.AgreeableTraits and <= HorseGachaElementType.SocialTraits) continue;
                var group = odds.GetElementOdds(type)!;
                for (int i = 0; i < group.Elements.Count; i++)
                    Assert.Equal(group.PercentageChances[i],
                        (float)counts[(int)type].GetValueOrDefault(group.Elements[i].ElementID) / Horses, 0.01f);
            }

            void Count(HorseGachaElementType type, string id) =>
                counts[(int)type][id] = counts[(int)type].GetValueOrDefault(id) + 1;
        }
    }

    static GachaModifier Charm(string id) => BalancingManager.Get<GachaModifierTable>().Get(id)!;
}
