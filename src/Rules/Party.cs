namespace Vivevu.Rules;

/// <summary>The partner and the two sub units, by their unique ids; 0 leaves a sub's place empty.</summary>
public readonly record struct Party(long Partner, long FirstSub, long SecondSub)
{
    public bool Has(long unit) => unit != 0 && (unit == Partner || unit == FirstSub || unit == SecondSub);

    /// <summary>
    /// The party with a unit in place 0 (partner), 1 or 2 (subs). The unit that stood there takes its old place.
    /// Null when nobody would be left as the partner.
    /// </summary>
    public Party? With(int place, long unit)
    {
        long[] places = [Partner, FirstSub, SecondSub];
        var old = unit == 0 ? -1 : Array.IndexOf(places, unit);

        if (old >= 0)
            places[old] = places[place];

        places[place] = unit;
        return places[0] == 0 ? null : new Party(places[0], places[1], places[2]);
    }
}
