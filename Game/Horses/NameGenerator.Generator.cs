using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Localisation;
using static ScoutingSessionModel;

partial class NameGenerator
{
    /// <summary>Draws names without repetition until all have been used.</summary>
    /// <param name="horseNames">Whether to exclude names that the player's horses already have.</param>
    internal sealed class Generator(IEnumerable<string> keys, bool horseNames)
    {
        readonly List<string> m_nameStringKeys = [.. keys.Distinct()];
        readonly List<int> m_selectionIndices = [];

        public IReadOnlyList<string> NameStringKeys => m_nameStringKeys;

        /// <summary>Null when there are no names at all.</summary>
        public string? GetRandomNameStringKey()
        {
            if (m_nameStringKeys.Count == 0) return null;
            RemoveExistingHorseNamesFromPool();
            if (m_selectionIndices.Count == 0) RefillSelectionIndices();
            // All names may be in use, since several keys can have the same translation. Then a name is repeated.
            if (m_selectionIndices.Count == 0) return m_nameStringKeys[Chance.Random.Next(m_nameStringKeys.Count)];
            int place = Chance.Random.Next(m_selectionIndices.Count);
            string key = m_nameStringKeys[m_selectionIndices[place]];
            m_selectionIndices.RemoveAt(place);
            return key;
        }

        void RefillSelectionIndices()
        {
            m_selectionIndices.Clear();
            for (int i = 0; i < m_nameStringKeys.Count; i++) m_selectionIndices.Add(i);
            RemoveExistingHorseNamesFromPool();
        }

        void RemoveExistingHorseNamesFromPool()
        {
            if (!horseNames || m_selectionIndices.Count == 0) return;
            var taken = new HashSet<string>();
            foreach (var horse in PlayerHorseManager.Instance.GetOwnedHorses().Values) taken.Add(horse.HorseName);
            foreach (var scouted in ScoutingManager.Instance.GetHorses())
                if (scouted.State < ScoutedHorseState.TransferredToRehab) taken.Add(scouted.Horse.HorseName);
            if (taken.Count >= m_nameStringKeys.Count)
            {
                Log.Warning(LogID.HX_CORE, "Not enough random horse names to avoid duplicates");
                return;
            }
            m_selectionIndices.RemoveAll(index => taken.Contains(LocalisationManager.Instance.Translate(m_nameStringKeys[index])));
        }
    }
}
