namespace Game;

public abstract partial class LevelStore
{
    public int getTotalRowsCount() => FindRows("").Count;
}
