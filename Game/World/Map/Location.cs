/// <summary>One of the seven locations; the bit stands for it wherever several are named at once.</summary>
sealed record Location(string Id, uint Bit, Vector3 Centre);
