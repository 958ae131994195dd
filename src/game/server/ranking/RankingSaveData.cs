/*
 * Holds the best and the neighbours from one ranking, in memory and in the named file. Update
 * replaces both lists and has them written; LoadLocal must run before GetCopy can give what an
 * earlier run saved.
 */
using Tesmer;

namespace Brenvik.Server;

/// <summary>The last ranking of a zone, so that players see one at once.</summary>
internal sealed class RankingSaveData(string filename)
{
    private List<SagaRankingResult> _tops = [];
    private List<SagaRankingResult> _arounds = [];

    /// <summary>Lists of their own with the same places.</summary>
    public (List<SagaRankingResult> Tops, List<SagaRankingResult> Arounds) GetCopy() => ([.. _tops], [.. _arounds]);

    public void Update(List<SagaRankingResult> tops, List<SagaRankingResult> arounds)
    {
        (_tops, _arounds) = ([.. tops], [.. arounds]);
        var record = new KeyValueList();
        record.CheckAdd("tops", JsonHelper.Serialize(_tops, static place => place.Serialize()));
        record.CheckAdd("arounds", JsonHelper.Serialize(_arounds, static place => place.Serialize()));
        // Made now, not inside the later write, so the file gets the places of this call.
        string text = record.Serialize();
        _ = FileHelper.SaveBinaryLater(() => text, filename);
    }

    public void LoadLocal()
    {
        KeyValueList record = KeyValueList.Deserialize(FileHelper.LoadBinary(filename));
        (_tops, _arounds) = (Read(record.GetString("tops", "")), Read(record.GetString("arounds", "")));
    }

    /// <summary>
    /// Text without a complete pair of marks gives an empty list; a second opening mark before a
    /// closing one drops the first.
    /// </summary>
    private static List<SagaRankingResult> Read(string list)
    {
        var places = new List<SagaRankingResult>();
        for (int open = -1, i = 0; i < list.Length; i++)
        {
            if (list[i] == JsonHelper.Open)
                open = i;
            else if (list[i] == JsonHelper.Close && open >= 0)
            {
                // A range leaves out its end: marks at 1 and 9 need 1..10.
                places.Add(SagaRankingResult.Deserialize(list[open..(i + 1)]));
                open = -1;
            }
        }
        return places;
    }
}
