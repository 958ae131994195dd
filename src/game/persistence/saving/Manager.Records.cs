using Tesmer.SavedGame;

namespace Tesmer;

public sealed partial class Manager
{
    partial void UpdateRecords() => GameDataManager.Update();
}
