namespace Brambletown.Game;

/// <summary>
/// In the character creator people stand in no place, and nobody saves them from there: what they wear is noted in their
/// record with every change.
/// </summary>
static class CreatorLinks
{
    extension(BaseItem wearer)
    {
        public void AddFrontNode(BaseItem item) =>
            (wearer.archiveData.frontNodes ??= []).Add(new(item.archiveData.index, item.attachType, item.attachTypeIndex));

        public void RemoveFrontNode(string index)
        {
            var links = wearer.archiveData.frontNodes;
            if (links?.FindLastIndex(link => link.index == index) is >= 0 and var at) links.RemoveAt(at);
        }

        /// <summary>Takes it off and out of the world.</summary>
        public void RemoveAttachItem(BaseItem item)
        {
            wearer.ReleaseAttachItem(item);
            SceneModel.Instance.RemoveDataFromSB(item.archiveData);
            wearer.RemoveFrontNode(item.archiveData.index);
            item.RemoveSelf();
        }
    }
}
